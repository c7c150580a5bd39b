import { Component } from './component';
import type { Node } from './node';
import { view } from './view';

let main: Camera | null = null;

/**
 * Looks at the world from its node's position. It changes only what is seen: positions, contacts and touches
 * know of no camera. Switched off, it draws nothing of what it shows.
 */
export class Camera extends Component {
  static override readonly authored = ['main', 'zoom'];

  /** Shows whatever names no camera of its own. */
  main = false;
  /** 2 shows half the width and height of the view. */
  zoom = 1;

  /** World units from the lower to the upper edge of the picture. */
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

/** Names the camera that shows a node and all below it. */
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

/** The main camera; without one the world is seen as it lies. */
export const mainCamera = (): Camera | null => main;

/** The camera that shows a node. */
export function cameraOf(node: Node): Camera | null {
  for (let at: Node | null = node; at; at = at.parent) {
    const camera = at.getComponent(ShownBy)?.camera;
    if (camera) return camera;
  }
  return main;
}
