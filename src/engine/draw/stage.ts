import { Application, Container, Sprite as Picture, Texture } from 'pixi.js';
import { changes, Change } from '../changes';
import type { Node } from '../node';
import { Opacity } from '../opacity';
import { world } from '../scene';
import { Size } from '../size';
import { Sprite } from '../sprite';
import { view } from '../view';

/** A node as it is drawn: its own picture below its children. */
class Twin {
  readonly box = new Container();
  picture: Picture | null = null;
}

const twins = new WeakMap<Node, Twin>();

function twinOf(node: Node): Twin {
  let twin = twins.get(node);
  if (!twin) {
    twins.set(node, (twin = new Twin()));
    refresh(node, Change.place | Change.children | Change.active | Change.look);
  }
  return twin;
}

/** Here alone y and the angles turn round. */
function refresh(node: Node, changed: number): void {
  const twin = twinOf(node);
  const { box } = twin;
  if (changed & Change.place) {
    box.position.set(node.x, -node.y);
    box.scale.set(node.scaleX, node.scaleY);
    box.angle = -node.angle;
  }
  if (changed & Change.active) box.visible = node.active;
  if (changed & Change.look) {
    box.alpha = (node.getComponent(Opacity)?.opacity ?? 255) / 255;
    const sprite = node.getComponent(Sprite);
    const size = node.getComponent(Size);
    if (sprite && size) {
      twin.picture ??= box.addChildAt(new Picture(Texture.WHITE), 0);
      twin.picture.anchor.set(size.anchorX, 1 - size.anchorY);
      twin.picture.setSize(size.width, size.height);
      twin.picture.tint = sprite.color.hex;
    }
  }
  if (changed & Change.children) {
    box.removeChildren();
    if (twin.picture) box.addChild(twin.picture);
    for (const child of node.children) box.addChild(twinOf(child).box);
  }
}

/** Opens the canvas and answers what draws the scene once. */
export async function openStage(canvas: HTMLCanvasElement): Promise<() => void> {
  const app = new Application();
  await app.init({ canvas, width: view.pageWidth, height: view.pageHeight, autoStart: false });
  const top = twinOf(world).box;
  app.stage.addChild(top);
  changes.watched = true;
  return () => {
    changes.take(refresh);
    app.stage.scale.set(view.scale);
    app.stage.position.set(0, view.pageHeight);
    app.render();
  };
}
