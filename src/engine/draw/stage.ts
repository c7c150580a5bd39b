import { Application, Container } from 'pixi.js';
import { changes, Change } from '../changes';
import type { Node } from '../node';
import { Opacity } from '../opacity';
import { world } from '../scene';
import { view } from '../view';
import { drawerOf } from './drawers';
import './sprite';

/** A node as it is drawn: its own picture below its children. */
interface Twin {
  readonly box: Container;
  picture: Container | null;
}

const twins = new WeakMap<Node, Twin>();
const ALL = Change.place | Change.children | Change.active | Change.look;

function twinOf(node: Node): Twin {
  let twin = twins.get(node);
  if (!twin) {
    twins.set(node, (twin = { box: new Container(), picture: null }));
    refresh(node, ALL);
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
    const drawn = drawerOf(node);
    if (drawn) {
      const [component, drawer] = drawn;
      twin.picture ??= box.addChildAt(drawer.create(component), 0);
      drawer.update(component, twin.picture);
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
  app.stage.addChild(twinOf(world).box);
  changes.watched = true;
  return () => {
    changes.take(refresh);
    app.stage.scale.set(view.scale);
    app.stage.position.set(0, view.pageHeight);
    app.render();
  };
}
