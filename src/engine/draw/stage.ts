import { Container, Matrix, WebGLRenderer, type InstructionSet } from 'pixi.js';
import { changes } from '../changes';
import type { Node } from '../node';
import { world } from '../scene';
import { view } from '../view';
import { Painter } from './painter';
import './digits';
import './graphics';
import './mask';
import './scratch';
import './sprite';
import './text';
import { openTextures } from './textures';
import { Twin } from './twin';

/** The one thing PixiJS is asked to draw. It holds nothing: at each picture the scene is walked anew. */
class Scene extends Container {
  constructor(private readonly walk: (list: InstructionSet) => void) {
    super();
  }

  override collectRenderablesSimple(list: InstructionSet): void {
    this.walk(list);
  }
}

function visit(node: Node, under: Matrix, solid: number, painter: Painter): void {
  const twin = (node.drawn ??= new Twin(node)) as Twin;
  if (node.changed !== 0) twin.read();
  const alpha = solid * twin.alpha;
  if (alpha <= 0) return;
  const placed = twin.placed;
  placed.a = under.a * twin.a + under.c * twin.b;
  placed.b = under.b * twin.a + under.d * twin.b;
  placed.c = under.a * twin.c + under.c * twin.d;
  placed.d = under.b * twin.c + under.d * twin.d;
  placed.tx = under.a * twin.x + under.c * twin.y + under.tx;
  placed.ty = under.b * twin.x + under.d * twin.y + under.ty;
  for (const look of twin.looks) {
    if (look.component.enabled) {
      look.drawer.refresh?.(look.component, look.display);
      painter.show(look.display, placed, alpha);
    }
  }
  for (const child of node.children) if (child.active) visit(child, placed, alpha, painter);
}

/** Opens the canvas and answers what draws the scene once. */
export async function openStage(canvas: HTMLCanvasElement): Promise<() => void> {
  const renderer = new WebGLRenderer();
  await renderer.init({ canvas, width: view.width, height: view.height, resolution: view.scale });
  openTextures(renderer);
  const painter = new Painter(renderer);
  const base = new Matrix();
  const scene = new Scene((list) => {
    painter.begin(list, view.width, view.height);
    base.ty = view.height;
    visit(world, base, 1, painter);
  });
  return () => {
    if (!changes.any) return;
    changes.any = false;
    scene.enableRenderGroup();
    scene.renderGroup.structureDidChange = true;
    renderer.render(scene);
  };
}
