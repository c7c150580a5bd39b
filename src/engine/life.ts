import type { Component } from './component';
import { fault } from './faults';
import type { Node } from './node';
import { disarmAll, sleepTimers } from './timers';
import { pauseTweens, stopTweens, stopTweensOwnedBy } from './tween';

/**
 * Runs the lifecycle hooks. A subtree that enters the scene runs every `onLoad`, then every `onEnable`,
 * parents first, inside the call that attached it. `start` waits for the next update.
 */

type Hook = 'onLoad' | 'onEnable' | 'start' | 'onResize' | 'onDisable' | 'onDestroy' | 'onLeave' | 'halt';

function run(component: Component, hook: Hook): void {
  if (!component[hook]) return;
  try {
    component[hook]();
  } catch (error) {
    fault(error, hook, component.node);
  }
}

/** One stack for all nested entries and exits, so that attaching a pooled node allocates nothing. */
const gathered: Component[] = [];
/** The stack's height. Truncating the array would release its capacity, so entries are only cleared. */
let top = 0;

function dropGathered(from: number): void {
  gathered.fill(null!, from, top);
  top = from;
}

function gather(node: Node, active: boolean): void {
  node.activeInTree = active;
  for (const component of node.components) gathered[top++] = component;
  for (const child of node.children) {
    if (active ? child.active : child.activeInTree) gather(child, active);
  }
}

export function enter(node: Node): void {
  const from = top;
  gather(node, true);
  const to = top;
  for (let i = from; i < to; i++) load(gathered[i]);
  for (let i = from; i < to; i++) awake(gathered[i]);
  dropGathered(from);
}

/** Does nothing if a hook has removed the node from the scene again. */
function awake(component: Component): void {
  if (!component.node.activeInTree) return;
  sleepTimers(component, false);
  enable(component);
}

export function leave(node: Node): void {
  const from = top;
  gather(node, false);
  const to = top;
  for (let i = from; i < to; i++) if (gathered[i].running) run(gathered[i], 'onLeave');
  for (let i = from; i < to; i++) {
    disable(gathered[i]);
    sleepTimers(gathered[i], true);
    // A hook may have put the node back into the scene.
    awake(gathered[i]);
  }
  dropGathered(from);
}

/** Starts a component that is added to a node already in the scene. */
export function join(component: Component): void {
  load(component);
  enable(component);
}

function load(component: Component): void {
  if (component.loaded || !component.isValid || !component.node.activeInTree) return;
  component.loaded = true;
  run(component, 'onLoad');
}

export function enable(component: Component): void {
  if (component.running || !component.enabled || !component.isValid) return;
  if (!component.node.activeInTree || !component.loaded) return;
  component.running = true;
  if (!component.started) starting.push(component);
  if (component.update && !component.listed) {
    component.listed = true;
    updating.push(component);
  }
  run(component, 'onEnable');
}

export function disable(component: Component): void {
  if (!component.running) return;
  if (component.node.activeInTree) run(component, 'onLeave');
  component.running = false;
  run(component, 'onDisable');
}

let starting: Component[] = [];
const updating: Component[] = [];

function depth(component: Component): number {
  let count = 0;
  for (let at = component.node.parent; at; at = at.parent) count++;
  return count;
}

/** Components created by a `start` hook are started in the same pass. */
export function runStarts(): void {
  while (starting.length > 0) {
    const batch = starting;
    starting = [];
    if (batch.length > 1) {
      const depths = new Map(batch.map((component) => [component, depth(component)]));
      batch.sort((a, b) => depths.get(a)! - depths.get(b)!);
    }
    for (const component of batch) {
      if (component.started || !component.running) continue;
      component.started = true;
      run(component, 'start');
    }
  }
}

export function runUpdates(dt: number): void {
  const count = updating.length;
  let kept = 0;
  for (let i = 0; i < count; i++) {
    const component = updating[i];
    if (component.running && component.started) {
      try {
        component.update!(dt);
      } catch (error) {
        fault(error, 'update', component.node);
      }
    }
    if (component.running) updating[kept++] = component;
    else component.listed = false;
  }
  if (kept === count) return;
  // Components enabled during this pass are first updated in the next one.
  for (let i = count; i < updating.length; i++) updating[kept++] = updating[i];
  updating.length = kept;
}

/** Calls `onResize` in a whole subtree. */
export function resizeTree(node: Node): void {
  for (const component of [...node.components]) if (component.running) run(component, 'onResize');
  for (const child of [...node.children]) resizeTree(child);
}

export function drop(component: Component): void {
  if (component.ending) return;
  component.ending = true;
  disable(component);
  component.node.detachComponent(component);
  finalize(component);
}

function finalize(component: Component): void {
  run(component, 'onDestroy');
  component.isValid = false;
  disarmAll(component);
  stopTweens(component);
  stopTweensOwnedBy(component);
}

export function destroyTree(root: Node): void {
  const nodes: Node[] = [];
  const invalidate = (node: Node) => {
    node.isValid = false;
    nodes.push(node);
    node.children.forEach(invalidate);
  };
  invalidate(root);
  if (root.activeInTree) leave(root);
  for (const node of nodes) {
    for (const component of [...node.components]) {
      if (component.ending) continue;
      component.ending = true;
      finalize(component);
    }
  }
  for (const node of nodes) {
    node.events?.clear();
    node.drawn?.free();
    stopTweens(node);
    stopTweensOwnedBy(node);
  }
}

/** Stops the timers, tweens and animations of a whole subtree. Call it when putting a node into a pool. */
export function stopAll(node: Node): void {
  stopTweens(node);
  stopTweensOwnedBy(node);
  for (const component of node.components) {
    if (component.timers) disarmAll(component);
    stopTweens(component);
    stopTweensOwnedBy(component);
    if (component.halt) run(component, 'halt');
  }
  for (const child of node.children) stopAll(child);
}

/** Pauses or resumes a subtree's current timers, tweens and animations. Contacts are not affected. */
export function pauseAll(node: Node, paused: boolean): void {
  pauseTweens(node, paused);
  for (const component of node.components) {
    if (node.activeInTree) sleepTimers(component, paused);
    pauseTweens(component, paused);
    component.onPause?.(paused);
  }
  for (const child of node.children) pauseAll(child, paused);
}
