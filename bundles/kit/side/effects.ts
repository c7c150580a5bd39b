/* Effect skeletons that the side games share. Each has one animation, "animation". */
import type { Figure } from '@/engine';
import { fx, fxLoop, spray, type FigurePiece } from '../figures';
import { M, swing } from '../moves';
import type { Skin } from '../skins';

const shockwave = (color: string, width: number, seconds: number): FigurePiece => [
  'wave',
  [0, 0, 0, `ring:${color}:7`, width, { o: 0 }],
  (bone) => M.ring(bone, 0, seconds, 0.3, 1.1, 0.9),
];

const flare = (picture: string, width: number, seconds: number): FigurePiece => [
  'flare',
  [0, 0, 0, picture, width, { o: 0 }],
  (bone) => M.flash(bone, 0, seconds),
];

/** A bullet's impact. It has a single bone, because hundreds play every second. */
export const hitSpark = (size = 76): Figure => fx(0.2, [flare('flash', size, 0.2)]);

/** A germ bursts into blobs of its colour. */
export const splat = (skin: Skin, size = 110, seconds = 0.5): Figure =>
  fx(seconds, [
    spray('blob', 0, 0, 0, `blob:${skin}`, 7, {
      d: seconds,
      R: size * 0.7,
      w: size * 0.18,
      up: 20,
      fall: 36,
    }),
    flare('star', size, seconds / 2),
  ]);

export const iceShatter = (size = 200): Figure =>
  fx(0.6, [
    shockwave('FFFFFF', size * 1.2, 0.3),
    spray('shard', 0, 0, 0, ['crystal:8FDDFF:FFFFFF', 'bead:DDF6FF'], 14, {
      d: 0.6,
      R: size * 0.8,
      w: size * 0.11,
      up: 36,
      fall: 90,
      spin: 260,
    }),
    flare('glow:DFF9FF', size * 1.3, 0.25),
  ]);

/** A flame that falls from the upper right. Its animation loops. */
export const fireball = (): Figure =>
  fxLoop(0.2, [
    ['glow', [0, 0, 0, 'glow:FFC31F', 170]],
    ['flame', [0, -6, -14, 'flame', 84, { r: -24 }], { sy: swing(0.2, 1.3, 1.7) }],
  ]);

export const explosion = (size = 220): Figure =>
  fx(0.5, [
    shockwave('FFE36B', size, 0.35),
    spray('smoke', 0, 0, 0, ['puff:F58A0B', 'puff:FFC31F'], 7, {
      d: 0.5,
      R: size * 0.36,
      w: size * 0.4,
      up: 16,
      fall: -20,
      spin: 40,
    }),
    flare('star', size * 0.85, 0.28),
  ]);

/** A golden glow with rising sparks, around a figure of about this size. */
export const levelUp = (size = 160): Figure =>
  fx(0.7, [
    flare('glow:FFE36B', size * 1.5, 0.6),
    shockwave('FFE36B', size * 1.2, 0.45),
    spray('spark', 0, 0, 0, 'spark:FFF3A0', 6, {
      d: 0.7,
      R: size * 0.5,
      w: size * 0.22,
      up: 40,
      fall: -size * 0.5,
    }),
  ]);
