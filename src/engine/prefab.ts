import { Asset } from './asset';
import type { ComponentClass, ComponentType } from './classes';
import type { Color, ColorLike } from './color';
import type { Component } from './component';
import { fault } from './faults';
import { fetchPicture, findPicture } from './library';
import { Node } from './node';
import { Opacity } from './opacity';
import { Size } from './size';
import { Sprite } from './sprite';

/**
 * A prefab node's transform. `w` and `h` add a `Size`, and `opacity` adds an `Opacity`. With only an anchor,
 * the node's image or text determines the size.
 */
export interface Place {
  x?: number;
  y?: number;
  w?: number;
  h?: number;
  anchorX?: number;
  anchorY?: number;
  scale?: number;
  scaleX?: number;
  scaleY?: number;
  angle?: number;
  opacity?: number;
  active?: boolean;
  /** For rarely shown nodes: their images are fetched when first drawn instead of with the prefab. */
  rare?: boolean;
}

type OwnKeys = keyof Component;
type DataKeys<T> = {
  [K in keyof T]-?: K extends OwnKeys ? never : T[K] extends (...args: never[]) => unknown ? never : K;
}[keyof T];
/** The properties that a prefab may set on a component: data, but no methods. */
export type Props<T> = {
  [K in DataKeys<T>]?: T[K] extends Color ? ColorLike : T[K];
} & { enabled?: boolean };

interface ComponentSpec {
  readonly type: ComponentClass;
  readonly props: Readonly<Record<string, unknown>>;
}

interface NodeSpec {
  readonly name: string;
  readonly place: Place;
  readonly components: ComponentSpec[];
  readonly children: NodeSpec[];
}

/** A reference to another part of the same prefab, filled at instantiation. */
class PartRef {
  constructor(
    readonly path: string,
    readonly type: ComponentType | null,
  ) {}
}

/**
 * Refers to a node of the prefab, or to a component on it: `part('panel/title', Label)`. A bare name finds
 * the nearest node of that name, '' the root.
 */
export function part(path: string): Node;
export function part<T extends Component>(path: string, type: ComponentType<T>): T;
export function part(path: string, type: ComponentType | null = null): unknown {
  return new PartRef(path, type);
}

/** Describes a component with its initial properties. */
export function has<T extends Component>(type: ComponentClass<T>, props: Props<T> = {}): ComponentSpec {
  return { type, props: props as Record<string, unknown> };
}

/** Describes a node with its components and its children in drawing order. */
export function node(name: string, place: Place, ...parts: (ComponentSpec | NodeSpec)[]): NodeSpec {
  const components = parts.filter((one): one is ComponentSpec => 'type' in one);
  const children = parts.filter((one): one is NodeSpec => 'name' in one);
  return { name, place, components, children };
}

export type { ComponentSpec, NodeSpec };

/** A template for a tree of nodes. */
export class Prefab extends Asset {
  constructor(readonly root: NodeSpec) {
    super();
    this.name = root.name;
  }

  /** Fetches the images of all sprites and skeletons, so that a preloaded prefab appears complete. */
  override async fetch(onlyFiles = false): Promise<void> {
    const names = [...new Set(picturesOf(this.root))];
    const pictures = await Promise.all(names.map(async (name) => findPicture(name) ?? fetchPicture(name)));
    await Promise.all([...pictures, ...figuresOf(this.root)].map((asset) => asset?.fetch?.(onlyFiles)));
  }
}

function figuresOf({ place, components, children }: NodeSpec): Asset[] {
  if (place.rare) return [];
  const own = components.flatMap(({ props }) => Object.values(props).filter((one) => one instanceof Asset));
  return [...own, ...children.flatMap(figuresOf)];
}

function picturesOf({ place, components, children }: NodeSpec): string[] {
  if (place.rare) return [];
  const named = components.flatMap(({ type, props }) =>
    (type === Sprite || type.prototype instanceof Sprite) && props.path
      ? [props.path as string]
      : furtherPictures(type, props),
  );
  return [...named, ...children.flatMap(picturesOf)];
}

/**
 * A component that replaces its sprite's image can declare `static pictures(props)`, which returns the paths of the
 * images that it will show. They are then fetched with the prefab.
 */
const furtherPictures = (type: ComponentClass, props: ComponentSpec['props']): readonly string[] =>
  (type as { pictures?: (props: ComponentSpec['props']) => readonly string[] }).pictures?.(props) ?? [];

/** A prefab module's usual default export: `prefab('UI_Toast', { w: 750, h: 1334 }, ...)`. */
export function prefab(name: string, place: Place, ...parts: (ComponentSpec | NodeSpec)[]): Prefab {
  return new Prefab(node(name, place, ...parts));
}

/**
 * A component can declare `static readonly parts = { txt_title: Label, root: Node }`. Instantiation then sets
 * each of those properties to the node of the same name, or to its component of that type.
 */
export type PartTypes = Readonly<Record<string, ComponentType | typeof Node>>;

function wantedParts(type: ComponentClass): PartTypes {
  return (type as { parts?: PartTypes }).parts ?? {};
}

/**
 * Creates a detached copy of a prefab or a live node. References within the source point into the copy. From
 * a live node, the current values of authored properties are copied; all other fields start fresh.
 */
export function instantiate(source: Prefab | Node): Node {
  if (source instanceof Node) return cloneNode(source);
  const made: [Component, ComponentSpec][] = [];
  const root = build(source.root, made);
  root.prefab = source;
  for (const [component, spec] of made) {
    assign(component, spec.props, (value) => (value instanceof PartRef ? lookUp(root, value) : value));
    const parts = wantedParts(spec.type);
    for (const [name, type] of Object.entries(parts)) {
      const ref = new PartRef(name, type === Node ? null : (type as ComponentType));
      (component as unknown as Record<string, unknown>)[name] = lookUp(root, ref);
    }
    component.fromPrefab = [...Object.keys(spec.props), ...Object.keys(parts)];
  }
  return root;
}

function build(spec: NodeSpec, made: [Component, ComponentSpec][]): Node {
  const { place } = spec;
  const one = new Node(spec.name);
  one.setPosition(place.x ?? 0, place.y ?? 0);
  one.setScale(place.scaleX ?? place.scale ?? 1, place.scaleY ?? place.scale ?? 1);
  one.angle = place.angle ?? 0;
  one.active = place.active ?? true;
  if ([place.w, place.h, place.anchorX, place.anchorY].some((value) => value !== undefined)) {
    const size = one.addComponent(Size);
    size.setSize(place.w ?? 0, place.h ?? 0);
    size.setAnchor(place.anchorX ?? 0.5, place.anchorY ?? 0.5);
  }
  if (place.opacity !== undefined) one.addComponent(Opacity).opacity = place.opacity;
  for (const component of spec.components) made.push([one.addComponent(component.type), component]);
  for (const child of spec.children) one.addChild(build(child, made));
  return one;
}

function lookUp(root: Node, ref: PartRef): Node | Component | null {
  const at = ref.path === '' || ref.path === root.name ? root : root.find(ref.path);
  const found = at && ref.type ? at.getComponent(ref.type) : at;
  if (!found) {
    const what = ref.type ? `no ${ref.type.name} on "${ref.path}"` : `no part "${ref.path}"`;
    fault(new Error(`The prefab has ${what}`), 'A reference', root);
  }
  return found;
}

/**
 * Sets properties on a component. Arrays and plain objects are deep-copied, so that instances don't share
 * them.
 */
function assign(component: Component, props: object, map: (value: unknown) => unknown): void {
  const copy = (value: unknown): unknown => {
    const mapped = map(value);
    if (Array.isArray(mapped)) return mapped.map(copy);
    if (mapped && Object.getPrototypeOf(mapped) === Object.prototype) {
      return Object.fromEntries(Object.entries(mapped).map(([key, inner]) => [key, copy(inner)]));
    }
    return mapped;
  };
  const target = component as unknown as Record<string, unknown>;
  for (const [key, value] of Object.entries(props)) target[key] = copy(value);
}

function cloneNode(source: Node): Node {
  const twins = new Map<unknown, Node | Component>();
  const pairs: [Component, Component][] = [];
  const copy = (from: Node): Node => {
    const to = new Node(from.name);
    twins.set(from, to);
    to.setPosition(from.x, from.y);
    to.setScale(from.scaleX, from.scaleY);
    to.angle = from.angle;
    to.active = from.active;
    for (const component of from.components) {
      const twin = to.addComponent(component.constructor as ComponentClass);
      twins.set(component, twin);
      pairs.push([component, twin]);
    }
    for (const child of from.children) to.addChild(copy(child));
    return to;
  };
  const root = copy(source);
  for (const [from, to] of pairs) {
    const keys = new Set([...(from.constructor as typeof Component).authored, ...(from.fromPrefab ?? [])]);
    const values = from as unknown as Record<string, unknown>;
    const props = Object.fromEntries([...keys].map((key) => [key, values[key]]));
    assign(to, props, (value) => twins.get(value) ?? value);
    to.fromPrefab = from.fromPrefab;
    to.enabled = from.enabled;
  }
  return root;
}
