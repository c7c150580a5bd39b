/* The plate at the top of a side battle: its name, and below it a dungeon's progress or a hub game's unlock level. */
import { has, node, Widget, type ComponentSpec, type NodeSpec } from '@/engine';
import { picture, progress, text } from '../ui';

const PLATE_INK = '#CFFBEF';

/** `image` is the bundle's copy of the drawing `title`. */
export const titlePlate = (image: string, title: string, ...inside: (ComponentSpec | NodeSpec)[]): NodeSpec =>
  picture(
    'hud',
    image,
    { w: 390, h: 100 },
    has(Widget, { top: 18 }),
    text('titleLabel', title, 29, { y: 19, w: 320, h: 38, color: '#FFFFFF', bold: true }),
    ...inside,
  );

export const unlockLine = (): NodeSpec =>
  node('unlockTag', { y: -15 }, text('unlockLabel', '', 21, { w: 320, h: 28, color: PLATE_INK }));

export const progressLine = (): NodeSpec =>
  node(
    'progressRow',
    { y: -15 },
    progress('progressBar', { x: -70, y: -1, w: 280, scale: 0.58 }),
    text('gameProgressLabel', '', 21, { x: 92, w: 144, h: 28, color: PLATE_INK }),
  );
