import { changes, Change, type Drawn } from './changes';
import { familyOf, type ComponentClass, type ComponentType } from './classes';
import type { Component } from './component';
import { Emitter } from './events';
import { findByPath, findNearest } from './find';
import { destroyTree, enter, join, leave } from './life';
import { Affine, point, RADIANS, type Point } from './math';
import { touchEvents } from './touch/events';

/**
 * The events that a node can emit, with their arguments. Modules add their own:
 * `declare module '@/engine/node' { interface NodeEvents { click: [button: Button] } }`
 */
export interface NodeEvents {
  /** The position, angle or scale of the node or one of its ancestors has changed. */
  moved: [];
}

let lastId = 0;

/** A node of the scene graph. Its children are drawn above it, in order. */
export class Node {
  readonly id = ++lastId;
  /** False as soon as destroy() was called. */
  isValid = true;
  /** True if the node and all its ancestors are active and it is attached to the world. */
  activeInTree = false;
  /** The prefab that the node was instantiated from, for pools and asset owners. */
  prefab: object | null = null;

  /** @internal */ readonly components: Component[] = [];
  /** @internal */ events: Emitter<NodeEvents> | null = null;
  /** @internal The dirty flags of `Change`. */ changed = 0;
  /** @internal The renderer's state for this node. */ drawn: Drawn | null = null;
  /** @internal Incremented whenever the world transform changes, so that caches can compare versions. */
  moves = 0;
  /** @internal The number of touch listeners in this subtree. Hit testing skips subtrees without any. */
  touchables = 0;

  /** The last successful `getComponent`. A battle asks thousands of nodes the same thing in every update. */
  private foundType: ComponentType | null = null;
  private found: Component | null = null;
  private up: Node | null = null;
  private list: Node[] = [];
  private shown = true;
  private px = 0;
  private py = 0;
  private sx = 1;
  private sy = 1;
  private turn = 0;
  /** @internal The angle's cosine and sine, cached. */ cos = 1;
  /** @internal */ sin = 0;
  private readonly matrix = new Affine();
  private stale = true;
  /** The number of "moved" listeners in this subtree. Without any, moving emits nothing. */
  private watchers = 0;
  private watching = false;
  private touchable = false;

  constructor(public name = 'Node') {}

  // --- tree

  get parent(): Node | null {
    return this.up;
  }

  get children(): readonly Node[] {
    return this.list;
  }

  /** The path from the root, for log messages. */
  get path(): string {
    return this.up ? `${this.up.path}/${this.name}` : this.name;
  }

  get siblingIndex(): number {
    return this.up ? this.up.list.indexOf(this) : 0;
  }

  /** An index past the end means last. */
  set siblingIndex(index: number) {
    if (!this.up) return;
    const list = this.up.list;
    const from = list.indexOf(this);
    const to = Math.max(0, Math.min(index, list.length - 1));
    if (from === to) return;
    list.splice(from, 1);
    list.splice(to, 0, this);
    changes.any = true;
  }

  /** Reorders all children at once. */
  sortChildren(compare: (a: Node, b: Node) => number): void {
    this.list.sort(compare);
    changes.any = true;
  }

  /** Removes the child from its old parent, if any. Its local transform is kept. */
  addChild<N extends Node>(child: N, index = Infinity): N {
    if (!this.isValid || !child.isValid) return child;
    for (let at: Node | null = this; at; at = at.up) {
      if (at === child) throw new Error(`"${child.path}" can't become a child of its own descendant`);
    }
    const old = child.up;
    if (old) old.release(child);
    child.up = this;
    this.list.splice(Math.max(0, Math.min(index, this.list.length)), 0, child);
    if (child.watchers > 0 || child.touchables > 0) this.count(child.watchers, child.touchables);
    changes.add(child, Change.parent);
    child.placeChanged();
    // Moving a node within the active scene runs no hooks.
    const active = this.activeInTree && child.shown;
    if (active && !child.activeInTree) enter(child);
    else if (!active && child.activeInTree) leave(child);
    return child;
  }

  /** Detaches the node without destroying it. It keeps its state and resumes when it is attached again. */
  removeFromParent(): void {
    if (!this.up) return;
    this.up.release(this);
    this.up = null;
    this.placeChanged();
    if (this.activeInTree) leave(this);
  }

  removeAllChildren(): void {
    for (const child of [...this.list]) child.removeFromParent();
  }

  destroy(): void {
    if (!this.isValid) return;
    destroyTree(this);
    this.up?.release(this);
    this.up = null;
  }

  destroyAllChildren(): void {
    for (const child of [...this.list]) child.destroy();
  }

  getChildByName(name: string): Node | null {
    return this.list.find((child) => child.name === name) ?? null;
  }

  /** A descendant by its path ("panel/title"), or the nearest one of that name at any depth. */
  find(path: string): Node | null {
    return path.includes('/') ? findByPath(this, path) : findNearest(this, path);
  }

  isDescendantOf(other: Node): boolean {
    for (let at: Node | null = this; at; at = at.up) if (at === other) return true;
    return false;
  }

  get active(): boolean {
    return this.shown;
  }

  set active(value: boolean) {
    if (this.shown === value) return;
    this.shown = value;
    changes.any = true;
    if (value) {
      if (this.up?.activeInTree && this.isValid) enter(this);
    } else if (this.activeInTree) leave(this);
  }

  /** @internal Makes this the root of the scene graph, which is active without a parent. */
  makeWorld(): this {
    this.activeInTree = true;
    return this;
  }

  // --- components

  addComponent<T extends Component>(type: ComponentClass<T>): T {
    const component = new type();
    const ties = component as { node: Node; family: ReadonlySet<unknown> };
    ties.node = this;
    ties.family = familyOf(type);
    if (!this.isValid) {
      // On a destroyed node, return an inert component.
      component.ending = true;
      component.isValid = false;
      return component;
    }
    this.components.push(component);
    changes.add(this, Change.parts);
    if (this.activeInTree) join(component);
    return component;
  }

  /** @internal Call `Component.destroy` instead. */
  detachComponent(component: Component): void {
    this.components.splice(this.components.indexOf(component), 1);
    this.foundType = this.found = null;
    changes.add(this, Change.parts);
  }

  /** The first component of that class or a subclass, in the order they were added. */
  getComponent<T extends Component>(type: ComponentType<T>): T | null {
    if (type === this.foundType) return this.found as T;
    for (const component of this.components) {
      if (!component.family.has(type)) continue;
      this.foundType = type;
      this.found = component;
      return component as T;
    }
    return null;
  }

  getComponents<T extends Component>(type: ComponentType<T>): T[] {
    return this.components.filter((component): component is T => component.family.has(type));
  }

  /** Searches the node itself, then its descendants, including inactive ones. */
  getComponentInChildren<T extends Component>(type: ComponentType<T>): T | null {
    let found = this.getComponent(type);
    for (const child of this.list) found ??= child.getComponentInChildren(type);
    return found;
  }

  getComponentsInChildren<T extends Component>(type: ComponentType<T>, found: T[] = []): T[] {
    found.push(...this.getComponents(type));
    for (const child of this.list) child.getComponentsInChildren(type, found);
    return found;
  }

  // --- events

  /** A duplicate of the same callback and target is ignored. */
  on<K extends keyof NodeEvents>(
    type: K,
    call: (...args: NodeEvents[K]) => void,
    target: object | null = null,
  ): void {
    if (!this.isValid) return;
    (this.events ??= new Emitter<NodeEvents>(this)).on(type, call, target);
    this.listenersChanged();
  }

  once<K extends keyof NodeEvents>(
    type: K,
    call: (...args: NodeEvents[K]) => void,
    target: object | null = null,
  ): void {
    if (!this.isValid) return;
    (this.events ??= new Emitter<NodeEvents>(this)).once(type, call, target);
    this.listenersChanged();
  }

  /** Without a callback, removes all listeners of that type. */
  off<K extends keyof NodeEvents>(
    type: K,
    call?: (...args: NodeEvents[K]) => void,
    target: object | null = null,
  ): void {
    this.events?.off(type, call, target);
    this.listenersChanged();
  }

  emit<K extends keyof NodeEvents>(type: K, ...args: NodeEvents[K]): void {
    this.events?.emit(type, ...args);
  }

  hasListener(type: keyof NodeEvents): boolean {
    return this.events?.has(type) ?? false;
  }

  // --- transform

  get x(): number {
    return this.px;
  }

  set x(value: number) {
    this.setPosition(value, this.py);
  }

  get y(): number {
    return this.py;
  }

  set y(value: number) {
    this.setPosition(this.px, value);
  }

  get position(): Point {
    return point(this.px, this.py);
  }

  set position(to: Point) {
    this.setPosition(to.x, to.y);
  }

  setPosition(x: number, y: number): void {
    if (x === this.px && y === this.py) return;
    this.px = x;
    this.py = y;
    this.placeChanged();
  }

  /** Sets both axes; reading returns the x scale. */
  get scale(): number {
    return this.sx;
  }

  set scale(value: number) {
    this.setScale(value, value);
  }

  get scaleX(): number {
    return this.sx;
  }

  set scaleX(value: number) {
    this.setScale(value, this.sy);
  }

  get scaleY(): number {
    return this.sy;
  }

  set scaleY(value: number) {
    this.setScale(this.sx, value);
  }

  /** A negative scale mirrors. */
  setScale(x: number, y: number): void {
    if (x === this.sx && y === this.sy) return;
    this.sx = x;
    this.sy = y;
    this.placeChanged();
  }

  get angle(): number {
    return this.turn;
  }

  set angle(degrees: number) {
    if (degrees === this.turn) return;
    this.turn = degrees;
    this.cos = Math.cos(degrees * RADIANS);
    this.sin = Math.sin(degrees * RADIANS);
    this.placeChanged();
  }

  /** The local-to-world transform. The object is reused, so don't keep it. */
  get world(): Readonly<Affine> {
    if (this.stale) this.updateWorld();
    return this.matrix;
  }

  get worldPosition(): Point {
    const { x, y } = this.world;
    return point(x, y);
  }

  set worldPosition(to: Point) {
    this.position = this.up ? this.up.toLocal(to, local) : to;
  }

  /** Converts a point from local to world space. */
  toWorld(p: Point, out?: Point): Point {
    return this.world.apply(p.x, p.y, out);
  }

  /** Converts a point from world to local space. */
  toLocal(p: Point, out?: Point): Point {
    return this.world.invert(p.x, p.y, out);
  }

  /** Converts a point from another node's local space to this node's. */
  convertFrom(other: Node, p: Point = ORIGIN): Point {
    return this.toLocal(other.toWorld(p));
  }

  private updateWorld(): void {
    const m = this.matrix;
    const a = this.cos * this.sx;
    const b = this.sin * this.sx;
    const c = -this.sin * this.sy;
    const d = this.cos * this.sy;
    const p = this.up ? this.up.world : IDENTITY;
    m.a = p.a * a + p.c * b;
    m.b = p.b * a + p.d * b;
    m.c = p.a * c + p.c * d;
    m.d = p.b * c + p.d * d;
    m.x = p.a * this.px + p.c * this.py + p.x;
    m.y = p.b * this.px + p.d * this.py + p.y;
    this.stale = false;
  }

  /** @internal Marks the transform as dirty. */
  placeChanged(): void {
    changes.add(this, Change.place);
    this.spoil();
  }

  /** A stale node's descendants are stale too, so the recursion stops there unless one listens for "moved". */
  private spoil(): void {
    if (this.stale && this.watchers === 0) return;
    this.stale = true;
    this.moves++;
    if (this.watchers === 0) {
      for (const child of this.list) child.spoil();
    } else {
      // Iterate over a copy, because a listener may change the tree.
      for (const child of [...this.list]) child.spoil();
      this.events?.emit('moved');
      this.countWatchers();
    }
  }

  private release(child: Node): void {
    this.list.splice(this.list.indexOf(child), 1);
    if (child.watchers > 0 || child.touchables > 0) this.count(-child.watchers, -child.touchables);
    changes.any = true;
  }

  private listenersChanged(): void {
    this.countWatchers();
    const touchable = touchEvents.some((type) => this.hasListener(type));
    if (touchable === this.touchable) return;
    this.touchable = touchable;
    this.count(0, touchable ? 1 : -1);
  }

  private countWatchers(): void {
    const watching = this.hasListener('moved');
    if (watching === this.watching) return;
    this.watching = watching;
    this.count(watching ? 1 : -1, 0);
  }

  private count(watchers: number, touchables: number): void {
    for (let at: Node | null = this; at; at = at.up) {
      at.watchers += watchers;
      at.touchables += touchables;
    }
  }
}

const ORIGIN: Readonly<Point> = { x: 0, y: 0 };
const IDENTITY: Readonly<Affine> = new Affine();
const local = point();
