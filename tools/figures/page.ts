/*
 * All figures in motion, drawn by the engine. `?show=hero|guci` picks some by name, `?page=2` turns the page,
 * `?strip` shows eight moments of each animation instead of the movement. The content must be built.
 */
import '@/bundles';
import {
  has,
  instantiate,
  Label,
  loadBundle,
  node,
  openScene,
  prefab,
  Skeleton,
  SkeletonData,
  Sprite,
  update,
  UPDATE,
  view,
} from '@/engine';
import { useFonts } from '@/engine/draw/fonts';
import { openStage } from '@/engine/draw/stage';
import { FONTS } from '../looks/fonts';

const query = new URLSearchParams(location.search);
const wanted = new RegExp(query.get('show') ?? '');
const strip = query.has('strip');
/**
 * Pages count from 1 and matter only for strips: page 2 shows the rows with the indices 11 to 21.
 */
const page = Number(query.get('page') ?? 1);

const CELL = 150;
const MOMENTS = 8;
const ROWS = 11;

/** What an animation fills: left, bottom, right, top. */
function boxOf({ rig }: SkeletonData, name: string): [number, number, number, number] {
  const animation = rig.animation(name);
  const pose = rig.newPose();
  // Starting with a box of 20 by 20 around the origin gives a figure without visible parts a size
  // too, so `cell` doesn't divide by zero.
  let [left, bottom, right, top] = [-10, -10, 10, 10];
  for (let i = 0; i <= 16; i++) {
    // Takes 17 samples. Dividing by 16.01 instead of 16 keeps the last one, at about 0.9994 of the
    // length, just short of the end.
    const { places, opacity, part } = rig.pose(animation, (animation.length * i) / 16.01, false, pose);
    for (const bone of rig.slots) {
      const worn = rig.parts[part[bone]];
      // Empty slots and nearly transparent parts don't widen the box.
      if (!worn || opacity[bone] < 0.2) continue;
      // Each bone has six numbers: a matrix of two columns, (a, b) and (c, d), and then the offset
      // (x, y).
      const [a, b, c, d, x, y] = places.subarray(bone * 6, bone * 6 + 6);
      // Corners are measured from the pin. A part 100 wide with `pinX` 30 reaches from -30 to 70;
      // one 50 high with `pinY` 20 reaches from 20 down to -30.
      for (const across of [-worn.pinX, worn.width - worn.pinX]) {
        for (const up of [worn.pinY, worn.pinY - worn.height]) {
          const [cornerX, cornerY] = [a * across + c * up + x, b * across + d * up + y];
          [left, right] = [Math.min(left, cornerX), Math.max(right, cornerX)];
          [bottom, top] = [Math.min(bottom, cornerY), Math.max(top, cornerY)];
        }
      }
    }
  }
  const size = rig.nodeScale;
  return [left * size, bottom * size, right * size, top * size];
}

interface Row {
  path: string;
  data: SkeletonData;
  animation: string;
}

const rows: Row[] = [];
for (const name of ['game', 'home', 'common', 'resources']) {
  const bundle = (await loadBundle(name))!;
  for (const { path } of bundle.list('', SkeletonData)) {
    const data = bundle.peek(path, SkeletonData)!;
    // Of the skins one is enough, unless they are asked for.
    if (!query.has('show') && /_(0[2-9]|[1-4]\d)$/.test(path)) continue;
    if (!wanted.test(`${name}/${path}`)) continue;
    // Variants of an animation for single languages are left out.
    const animations = data.rig.animationNames.filter((one) => !/_(hk|en|ja|ko)$/.test(one));
    for (const animation of animations) rows.push({ path, data, animation });
  }
}

/** A cell with a figure that fills it, but is never drawn larger than in the game. */
function cell(x: number, y: number, { data, animation }: Row) {
  const [left, bottom, right, top] = boxOf(data, animation);
  // A box of 200 by 100 gets 150 / 200 / 1.06, about 0.71, which leaves a small margin. One of 60
  // by 60 would get 2.36 and is held at 1.
  const scale = Math.min(1, CELL / Math.max(right - left, top - bottom) / 1.06);
  // Moves the middle of the box onto the middle of the cell. A box from -20 to 100 at scale 0.5
  // needs x = -20. `boxOf` has already applied `nodeScale`, so only `scale` is applied here.
  const middle = { x: (-(left + right) / 2) * scale, y: (-(bottom + top) / 2) * scale };
  return node(
    'cell',
    { x, y, w: CELL - 3, h: CELL - 3 },
    has(Sprite, { color: '#7FCBC2' }),
    node('figure', { ...middle, scale: scale * data.rig.nodeScale }, has(Skeleton, { data })),
  );
}

function line(row: Row, y: number) {
  const { length, loop } = row.data.rig.animation(row.animation);
  const [name, text] = [row.path.split('/').at(-1)!, `${row.animation}\n${length} s${loop ? ' loop' : ''}`];
  const words = (string: string, up: number, fontSize: number, color: string) =>
    node(
      'words',
      { x: -MOMENTS * CELL * 0.5, y: y + up, w: 140 },
      has(Label, { string, fontSize, color, outline: '#0A5F6E', align: 'left' }),
    );
  return [
    words(name.replace(/^(bullet|effect)_/, ''), 40, 17, '#FFFFFF'),
    words(text, -15, 21, '#FFE36B'),
    ...Array.from({ length: strip ? MOMENTS : 1 }, (_, i) =>
      cell((i - MOMENTS / 2 + 0.5) * CELL + 75, y, row),
    ),
  ];
}

const width = 150 + MOMENTS * CELL + 20;
const shown = strip ? rows.slice((page - 1) * ROWS, page * ROWS) : rows;
const columns = strip ? 1 : MOMENTS;
/**
 * The extra tenth of a row is split between the two edges: the first row's middle lies 0.55 rows
 * below the top, which leaves 0.05 above it and as much below the last.
 */
const height = (Math.ceil(shown.length / columns) + 0.1) * (CELL + 6);
view.setPage(width, height);

const nodes = strip
  ? shown.flatMap((row, i) => line(row, height / 2 - (i + 0.55) * (CELL + 6)))
  : shown.map((row, i) =>
      cell(((i % columns) - 3.5) * CELL, height / 2 - (Math.floor(i / columns) + 0.55) * (CELL + 6), row),
    );

useFonts(FONTS);
const ground = node('ground', { w: width, h: height }, has(Sprite, { color: '#5AA9A6' }));
const scene = openScene(instantiate(prefab('figures', { scale: view.width / width }, ground, ...nodes)));
const skeletons = scene.getComponentsInChildren(Skeleton);
// Relies on the skeletons coming in the order of their cells. In a strip, eight neighbours share a
// row, so skeleton 10 plays the animation of `shown[1]`.
skeletons.forEach((skeleton, i) => {
  skeleton.setAnimation(shown[strip ? Math.floor(i / MOMENTS) : i].animation, strip ? undefined : true);
});

/** Lets every figure of a strip go on until its moment, then stand still. */
function stopAtMoments(): void {
  // A loop ends where it begins, so its moments are eighths of the length: 0, 0.25 and so on to
  // 1.75 for 2 s. Other animations are spread from 1.5% to 97% of the length, here 0.03 to 1.94 s.
  const stops = skeletons.map((skeleton, i) => {
    const { length, loop } = skeleton.data!.rig.animation(skeleton.animation);
    const moment = i % MOMENTS;
    return loop ? (length * moment) / MOMENTS : length * (0.015 + (0.955 * moment) / (MOMENTS - 1));
  });
  for (let time = 0; time < 7; time += UPDATE) {
    skeletons.forEach((skeleton, i) => {
      // Half a step of tolerance picks the step nearest to the moment. The check comes before
      // `update`, so a figure whose moment is 0 never starts to move.
      if (time >= stops[i] - UPDATE / 2) skeleton.timeScale = 0;
    });
    update();
  }
}
// Runs through the simulated time at once, before the first frame is drawn.
if (strip) stopAtMoments();

const draw = await openStage(document.querySelector('canvas')!);
/**
 * Strips pass through here as well, but their stopped skeletons keep a `timeScale` of 0.
 */
function refresh(): void {
  update();
  draw();
  requestAnimationFrame(refresh);
}
refresh();
