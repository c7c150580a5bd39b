import { BitmapFont, BitmapText, Container, Sprite as Quad, Texture, WebGLRenderer } from 'pixi.js';
import { Digits, Node, openScene, Size, Sprite, view } from '@/engine';
import { openStage } from '@/engine/draw/stage';

/** A full battle: five chains of 420, 300 bullets, 350 numbers on segments and 50 that fly. */
const PICTURES = 5 * 420 + 300;
const NUMBERS = 350 + 50;
const ROUNDS = 400;

/** All of it moves, and all of it is on the screen. */
const place = (i: number, round: number) => ({
  x: (i * 37.7 + round * 3) % 750,
  y: (i * 91.3 + round * 2) % 1334,
  angle: (i * 7 + round) % 360,
});

/** The canvas is small: this measures what the page does and not who fills the pixels. */
const RESOLUTION = 0.1;

async function plain(): Promise<(round: number) => void> {
  const renderer = new WebGLRenderer();
  const canvas = document.createElement('canvas');
  await renderer.init({ canvas, width: 750, height: 1334, resolution: RESOLUTION });
  const style = { fontFamily: 'digits', fontSize: 33 };
  BitmapFont.install({ name: 'digits', style: { ...style, fill: '#fff' }, chars: '0123456789' });
  const root = new Container();
  for (let i = 0; i < PICTURES; i++) {
    const quad = new Quad(Texture.WHITE);
    quad.anchor.set(0.5);
    quad.setSize(40, 40);
    root.addChild(quad);
  }
  for (let i = 0; i < NUMBERS; i++) root.addChild(new BitmapText({ text: String(1000 + i), style }));
  return (round) => {
    for (let i = 0; i < root.children.length; i++) {
      const { x, y, angle } = place(i, round);
      root.children[i].position.set(x, y);
      root.children[i].angle = angle;
    }
    renderer.render(root);
  };
}

async function ours(): Promise<(round: number) => void> {
  view.setPage(750 * RESOLUTION, 1334 * RESOLUTION);
  const draw = await openStage(document.createElement('canvas'));
  const root = openScene(new Node('battle'));
  for (let i = 0; i < PICTURES + NUMBERS; i++) {
    const node = root.addChild(new Node('one'));
    node.addComponent(Size).setSize(40, 40);
    if (i < PICTURES) node.addComponent(Sprite);
    else node.addComponent(Digits).string = String(1000 + i);
  }
  return (round) => {
    for (let i = 0; i < root.children.length; i++) {
      const { x, y, angle } = place(i, round);
      root.children[i].setPosition(x - 375, y - 667);
      root.children[i].angle = angle;
    }
    draw();
  };
}

/** The corners of triangles that a picture sends to the graphics card: who draws less has not been quicker. */
function cornersOf(draw: () => void): number {
  const gl = WebGL2RenderingContext.prototype;
  const { drawElements } = gl;
  let corners = 0;
  gl.drawElements = function (mode, count, type, offset) {
    corners += count;
    drawElements.call(this, mode, count, type, offset);
  };
  draw();
  gl.drawElements = drawElements;
  return corners;
}

/** The mean of the middle half, warming up aside. A page's clock ticks in tenths: a median would be that coarse. */
function middle(times: number[]): number {
  const sorted = times.slice(ROUNDS / 4).sort((a, b) => a - b);
  const half = sorted.slice(sorted.length / 4, -sorted.length / 4);
  return half.reduce((sum, time) => sum + time) / half.length;
}

/** Milliseconds a picture, the middle of many. Both take turns, so that whatever else happens hits both. */
async function measure(): Promise<{ plain: number; ours: number }> {
  const runs = { plain: await plain(), ours: await ours() };
  const times = { plain: [] as number[], ours: [] as number[] };
  for (let round = 0; round < ROUNDS; round++) {
    for (const who of ['plain', 'ours'] as const) {
      const start = performance.now();
      runs[who](round);
      times[who].push(performance.now() - start);
      // Lets the other process draw, or its queue would fill and we would wait for it.
      await new Promise((resolve) => setTimeout(resolve, 4));
    }
  }
  const corners = [runs.plain, runs.ours].map((run) => cornersOf(() => run(ROUNDS)));
  if (corners[0] === 0 || corners[1] < corners[0])
    throw new Error(`Not the same scene: ${corners.join(' and ')} corners.`);
  return { plain: middle(times.plain), ours: middle(times.ours) };
}

declare global {
  interface Window {
    measure?: typeof measure;
  }
}
window.measure = measure;
