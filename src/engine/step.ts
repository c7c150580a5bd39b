import { clock } from './clock';
import { fault } from './faults';
import { runStarts, runUpdates } from './life';
import { beginTimers, updateTimers } from './timers';
import { updateTweens } from './tween';

/** The length of an update, on every display. */
export const UPDATE = 1 / 60;

/** The parts of an update in their order. Systems that may be absent join one of them. */
const phases = { touches: [], animation: [], contacts: [], layout: [] } as Record<Phase, System[]>;
export type Phase = 'touches' | 'animation' | 'contacts' | 'layout';
type System = (dt: number) => void;

/** Registers a system; modules call it once, while they load. */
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

/** Answers at the beginning of the next update: what is at hand already still arrives with a delay. */
export function nextUpdate(): Promise<void> {
  return new Promise((resolve) => nextOnes.push(resolve));
}

function answerWaiting(): void {
  const now = nextOnes;
  nextOnes = [];
  for (const resolve of now) resolve();
}

/** One game update, without the promise jobs that belong to it: see `step`. */
export function update(dt = UPDATE): void {
  beginTimers();
  answerWaiting();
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

/** Time in which nobody sees the game: loads arrive and alarms ring, all else stands still. */
export function idle(milliseconds: number): void {
  answerWaiting();
  clock.advance(milliseconds);
}

const waiting: (() => void)[] = [];
let channel: MessageChannel | null = null;

/** Lets all chained promise jobs end. A timeout would cost a millisecond. */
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

/** What a refresh of the display does, drawing aside: an update and every promise job that follows from it. */
export async function step(dt = UPDATE): Promise<void> {
  update(dt);
  await settle();
}
