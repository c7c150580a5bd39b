import { Component } from './component';
import type { Node } from './node';
import { view } from './view';

let main: Camera | null = null;

/**
 * Views the world from its node's position. A camera only affects drawing, never positions, contacts or
 * touches. While it is disabled, the nodes assigned to it aren't drawn.
 */
export class Camera extends Component {
  static override readonly authored = ['main', 'zoom'];

  /** The main camera shows every node that isn't assigned to another camera. */
  main = false;
  /** 2 shows half the width and height of the view. */
  zoom = 1;

  /** The visible height in world units. */
  get orthoHeight(): number {
    return view.height / this.zoom;
  }

  set orthoHeight(height: number) {
    this.zoom = view.height / height;
  }

  override onLoad(): void {
    if (this.main) main = this;
  }

  override onDestroy(): void {
    if (main === this) main = null;
  }
}

/** Assigns a node and its descendants to a camera. */
export class ShownBy extends Component {
  static override readonly authored = ['camera'];

  private by: Camera | null = null;

  get camera(): Camera | null {
    return this.by;
  }

  set camera(camera: Camera | null) {
    this.by = camera;
    this.touched();
  }
}

/** Without a main camera, the world is drawn untransformed. */
export const mainCamera = (): Camera | null => main;

/** The camera that shows a node. */
export function cameraOf(node: Node): Camera | null {
  for (let at: Node | null = node; at; at = at.parent) {
    const camera = at.getComponent(ShownBy)?.camera;
    if (camera) return camera;
  }
  return main;
}
