import { clock } from './clock';
import { fault } from './faults';
import { runStarts, runUpdates } from './life';
import { beginTimers, updateTimers } from './timers';
import { updateTweens } from './tween';

/** The length of an update, on every display. */
export const UPDATE = 1 / 60;

/** The update phases that optional systems can register for, in order. */
const phases = { touches: [], animation: [], contacts: [], layout: [] } as Record<Phase, System[]>;
export type Phase = 'touches' | 'animation' | 'contacts' | 'layout';
type System = (dt: number) => void;

/** Registers a system. Modules call this once, while they load. */
export function addSystem(phase: Phase, system: System): void {
  phases[phase].push(system);
}

function run(phase: Phase, dt: number): void {
  for (const system of phases[phase]) {
    try {
      system(dt);
    } catch (error) {
      fault(error, `The ${phase} system`);
    }
  }
}

let nextOnes: (() => void)[] = [];

/** Resolves at the start of the next update. */
export function nextUpdate(): Promise<void> {
  return new Promise((resolve) => nextOnes.push(resolve));
}

function resolveWaiting(): void {
  const now = nextOnes;
  nextOnes = [];
  for (const resolve of now) resolve();
}

/** Runs one game update, without flushing its microtasks; see `step`. */
export function update(dt = UPDATE): void {
  beginTimers();
  resolveWaiting();
  clock.advance(dt * 1000);
  run('touches', dt);
  runStarts();
  runUpdates(dt);
  updateTimers(dt);
  updateTweens(dt);
  run('animation', dt);
  run('contacts', dt);
  run('layout', dt);
}

/** Stands in for the updates while the page is hidden: loads complete, but no time passes. */
export function idle(): void {
  resolveWaiting();
}

const waiting: (() => void)[] = [];
let channel: MessageChannel | null = null;

/** Waits until all pending microtasks have run. `setTimeout` would add a millisecond. */
export function settle(): Promise<void> {
  return new Promise((resolve) => {
    if (typeof setImmediate === 'function') {
      setImmediate(resolve);
      return;
    }
    if (!channel) {
      channel = new MessageChannel();
      channel.port1.onmessage = () => waiting.shift()?.();
    }
    waiting.push(resolve);
    channel.port2.postMessage(0);
  });
}

/** Runs one update and all microtasks that follow from it, like a display refresh without drawing. */
export async function step(dt = UPDATE): Promise<void> {
  update(dt);
  await settle();
}
