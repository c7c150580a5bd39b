/*
 * Draws a frame by walking the scene depth-first from the world node, passing transforms and
 * opacity down and handing displays to the painter. A node's pending changes are applied through
 * its twin just before it is drawn. The current camera, its lens and the dark flag are shared
 * state, swapped for a subtree with its own camera and then restored. Nodes drawn after another
 * wait on that node's twin until its subtree is finished.
 */
import { Container, Matrix, type InstructionSet, type WebGLRenderer } from 'pixi.js';
import { mainCamera, type Camera } from '../camera';
import type { Node } from '../node';
import { world } from '../scene';
import { view } from '../view';
import { lookThrough } from './lens';
import { Painter } from './painter';
import type { QuadDisplay } from './quads';
import { Twin, type Follower, type Look } from './twin';

/**
 * The only container that PixiJS renders. It has no children: it traverses the scene for every frame, so
 * there is no second tree to synchronise, and hidden nodes cost nothing.
 */
export class Walk extends Container {
  private readonly painter: Painter;
  private list!: InstructionSet;
  /** The transform of the node being visited at each depth. */
  private readonly places: Matrix[] = [];
  private camera: Camera | null = null;
  /** The current camera's world-to-screen transform. */
  private lens = new Matrix();
  /** The current camera is disabled. */
  private dark = false;
  /** The nodes after which others are drawn. */
  private readonly leaders = new Set<Twin>();

  constructor(private readonly renderer: WebGLRenderer) {
    super();
    this.painter = new Painter(renderer);
  }

  override collectRenderablesSimple(list: InstructionSet): void {
    this.list = list;
    this.painter.begin(list, view.width, view.height);
    this.camera = mainCamera();
    // A disabled camera doesn't stop the walk, because a node below may be shown by another camera
    // that is running.
    this.dark = this.camera !== null && !this.camera.running;
    // A hidden node doesn't draw its followers.
    for (const { followers } of this.leaders) followers!.length = 0;
    this.leaders.clear();
    this.visit(world, lookThrough(this.camera, this.lens), 1, 0);
  }

  private visit(node: Node, under: Matrix, solid: number, depth: number): void {
    const twin = (node.drawn ??= new Twin(node)) as Twin;
    if (node.changed !== 0) twin.read();
    const alpha = solid * twin.alpha;
    // This skips the whole subtree, so changes below stay flagged until it is visible again.
    if (alpha <= 0) return;
    // The clone is needed because `under` is usually a matrix from `places`, which the next
    // sibling overwrites before the follower is drawn.
    if (twin.after !== null) this.postpone({ node, twin, under: under.clone(), alpha }, twin.after);
    else if (twin.camera === null || twin.camera === this.camera) this.draw(node, twin, under, alpha, depth);
    else this.drawThrough(twin.camera, node, twin, under, alpha, depth);
    if (twin.followers !== null) this.drawFollowers(twin.followers, depth);
  }

  private postpone(follower: Follower, after: Node): void {
    const leader = (after.drawn ??= new Twin(after)) as Twin;
    (leader.followers ??= []).push(follower);
    this.leaders.add(leader);
  }

  private drawFollowers(followers: Follower[], depth: number): void {
    // Calls `draw` instead of `visit`, which would postpone the follower again.
    for (const { node, twin, under, alpha } of followers) this.draw(node, twin, under, alpha, depth);
  }

  private draw(node: Node, twin: Twin, under: Matrix, alpha: number, depth: number): void {
    // Children write to the next depth's matrix, so this one stays valid until the subtree is
    // done.
    const place = (this.places[depth] ??= new Matrix());
    twin.locate(under, place);
    if (twin.mask && !this.dark) this.cut(twin.mask, node, twin, place, alpha, depth);
    else this.fill(node, twin, place, alpha, depth);
  }

  /** Kept out of `draw`, where its closure would cost an allocation for every node. */
  private cut(mask: Look, node: Node, twin: Twin, place: Matrix, alpha: number, depth: number): void {
    const shape = mask.display as Container;
    this.painter.place(shape, place);
    // Not null here, since the twin only keeps a mask whose `cuts` returned a value.
    const hidden = mask.drawer.cuts!(mask.component)!;
    // With everything outside the shape hidden, an off-screen shape leaves nothing to draw. The
    // check needs the shape placed first.
    if (hidden === 'outside' && !this.painter.isOnScreen(shape)) return;
    twin.cutout!.cut(shape, hidden, this.renderGroup, () => this.fill(node, twin, place, alpha, depth));
    twin.cutout!.collectRenderables(this.list, this.renderer, null!);
  }

  private fill({ children }: Node, { shown }: Twin, place: Matrix, alpha: number, depth: number): void {
    if (!this.dark) for (let look = shown; look; look = look.next) this.show(look, place, alpha);
    for (let i = 0; i < children.length; i++) {
      if (children[i].active) this.visit(children[i], place, alpha, depth + 1);
    }
  }

  private show({ component, drawer, display, quads }: Look, place: Matrix, alpha: number): void {
    drawer.refresh?.(component, display);
    const at = drawer.space === 'world' ? this.lens : place;
    if (quads) this.painter.quads(display as QuadDisplay, quads, at, alpha);
    else this.painter.show(display as Container, at, alpha);
  }

  /** Draws a subtree through another camera. */
  private drawThrough(
    camera: Camera,
    node: Node,
    twin: Twin,
    under: Matrix,
    alpha: number,
    depth: number,
  ): void {
    const before = { camera: this.camera, lens: this.lens, dark: this.dark };
    this.camera = camera;
    this.dark = !camera.running;
    // A new matrix, because `before.lens` is still needed below and for restoring.
    this.lens = lookThrough(camera, new Matrix());
    // Undoes the old lens to get back to world space, then applies the new one. With lenses that
    // scale by 2 and 3, an offset of 10 becomes 5, then 15.
    this.draw(node, twin, before.lens.clone().invert().append(under).prepend(this.lens), alpha, depth);
    Object.assign(this, before);
  }
}
