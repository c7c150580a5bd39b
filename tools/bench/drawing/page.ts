import { BitmapFont, BitmapText, Container, Sprite as Quad, Texture, WebGLRenderer } from 'pixi.js';
import { Component, Node, openScene, Size, Sprite, view } from '@/engine';
import { draws } from '@/engine/draw/drawers';
import { Quads } from '@/engine/draw/quads';
import { openStage } from '@/engine/draw/stage';

const BODIES = 2100;
const BULLETS = 300;
const TEXTS = 400;

BitmapFont.install({
  name: 'digits',
  style: { fontFamily: 'sans-serif', fontSize: 33, fill: '#fff' },
  chars: '0123456789',
});

class Digits extends Component {}
draws(Digits, {
  create: () => new Quads(),
  update(_, display: Quads) {
    display.setBounds(0, 0, 80, 33);
    for (let i = 0; i < 4; i++) display.strip.rect(i * 20, 0, i * 20 + 20, 33);
  },
});

const place = (i: number, frame: number) => ({
  x: (i * 37.7 + frame * 3) % 750,
  y: (i * 91.3 + frame * 2) % 1334,
  angle: (i * 7 + frame) % 360,
});

async function plain(): Promise<() => void> {
  const canvas = document.createElement('canvas');
  const renderer = new WebGLRenderer();
  await renderer.init({ canvas, width: 750, height: 1334, resolution: 0.1 });
  const root = new Container();
  const all: Container[] = [];
  const make = (one: Container) => {
    root.addChild(one);
    all.push(one);
  };
  for (let i = 0; i < BODIES + BULLETS; i++) {
    const quad = new Quad(Texture.WHITE);
    quad.anchor.set(0.5);
    quad.setSize(40, 40);
    make(quad);
  }
  for (let i = 0; i < TEXTS; i++)
    make(new BitmapText({ text: '1234', style: { fontFamily: 'digits', fontSize: 33 } }));
  let frame = 0;
  return () => {
    frame++;
    all.forEach((one, i) => {
      const { x, y, angle } = place(i, frame);
      one.position.set(x, y);
      one.angle = angle;
    });
    renderer.render(root);
  };
}

async function ours(): Promise<() => void> {
  view.setPage(75, 133.4);
  const draw = await openStage(document.createElement('canvas'));
  const root = openScene(new Node('root'));
  const all: Node[] = [];
  for (let i = 0; i < BODIES + BULLETS + TEXTS; i++) {
    const node = root.addChild(new Node('one'));
    if (i < BODIES + BULLETS) {
      node.addComponent(Size).setSize(40, 40);
      node.addComponent(Sprite);
    } else node.addComponent(Digits);
    all.push(node);
  }
  let frame = 0;
  return () => {
    frame++;
    all.forEach((one, i) => {
      const { x, y, angle } = place(i, frame);
      one.setPosition(x - 375, y - 667);
      one.angle = angle;
    });
    draw();
  };
}

async function measure(run: () => void): Promise<number> {
  const times: number[] = [];
  for (let i = 0; i < 300; i++) {
    const from = performance.now();
    run();
    times.push(performance.now() - from);
    await new Promise((resolve) => setTimeout(resolve, 2));
  }
  times.splice(0, 100);
  times.sort((a, b) => a - b);
  return times[times.length / 10];
}

const a = await plain();
const b = await ours();
const out: Record<string, number[]> = { plain: [], ours: [] };
for (let i = 0; i < 3; i++) {
  out.plain.push(await measure(a));
  out.ours.push(await measure(b));
}
Object.assign(window, { result: out, measure, a, b });
