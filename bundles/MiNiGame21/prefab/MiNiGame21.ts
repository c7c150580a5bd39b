/*
 * Lays out the scene of the drill game: the rig with its shaft and rocks in the upper part, the
 * gallery with the gunner and monsters below. Sizes are tied together by a few constants, so that
 * the cable, the strata and the gallery's roof meet. The order of the nodes is also their drawing
 * order, and the scripts are attached to the nodes that they drive.
 */
import { BoxCollider, has, node, Skeleton, Sprite, Widget, type Place } from '@/engine';
import { DrillRig, SHAFT_DEPTH, STRATA_HEIGHT, WOUND_UP } from '@/side/MiNiGame21/DrillRig';
import { MiNiGame21 } from '@/side/MiNiGame21/MiNiGame21';
import { MosterShow21 } from '@/side/MiNiGame21/MosterShow21';
import { ObstacleField } from '@/side/MiNiGame21/ObstacleField';
import { PlayerAttack21 } from '@/side/MiNiGame21/PlayerAttack21';
import { BACKDROP, effectNode, lifeBar, numberLabel, pauseButton, sideGame, unlockTag } from '../../kit/side';
import { picture, text, whole } from '../../kit/ui';
import { CRUMBS, figures } from '../ani/figures';

/**
 * With the origin in the middle of the backdrop, half its height is the y of the top edge.
 */
const TOP = BACKDROP.h / 2;
/** The gallery's roof covers the field below this height. */
const ROOF = -119;
/**
 * Matches the 960 height of the cable and shaft images. Anchored at the bottom, the strips rise
 * from the bit, and a fill from the bottom shows just the stretch nearest to it.
 */
const ROPE = { h: 960, anchorY: 0 };

/**
 * The name serves both as the node's name and as the image file, so renaming one renames the
 * other.
 */
const image = (name: string, place: Place) => picture(name, `MiNiGame21/res/${name}`, place);

/**
 * The data key must exist in figures, and autoplay must name an animation of that figure, such as
 * daiji or, for a grind loop, animation.
 */
const figure = (name: string, data: string, autoplay: string, place: Place = {}) =>
  node(name, place, has(Skeleton, { data: figures[data], autoplay }));

/**
 * The bit starts WOUND_UP below its parent, and the cable is filled by the same length divided by
 * 960, so it just reaches back up; the shaft starts empty. The bit's image is 140 high at scale
 * 0.85, so its tip is at 119, inside the box of 134. There is one hidden grind effect for each
 * rock, named by the rock's key.
 */
const bit = node(
  'bit',
  // The box reaches beyond the tip, so that the bit doesn't sink in as far as a rock's number.
  { y: -WOUND_UP, w: 60, h: 134, anchorY: 1 },
  node(
    'shaft',
    { y: -SHAFT_DEPTH, w: 96, ...ROPE },
    has(Sprite, { path: 'MiNiGame21/res/shaft', fillFrom: 'bottom', filled: 0 }),
  ),
  node(
    'cable',
    { w: 14, ...ROPE },
    has(Sprite, { path: 'MiNiGame21/res/cable', fillFrom: 'bottom', filled: WOUND_UP / ROPE.h }),
  ),
  figure('zuantouSp', 'bit', 'daiji', { scale: 0.85 }),
  node(
    'zuantouEff',
    { y: -114 },
    ...Object.keys(CRUMBS).map((rock) => figure(rock, `grind_${rock}`, 'animation', { active: false })),
  ),
);

/**
 * The four strata hang from tops at 2, 1, 0 and -1 times STRATA_HEIGHT, so they form a column with
 * spare layers above and below. The field precedes the drill node, which keeps the bit in front of
 * the rocks. The winch comes last and covers the upper end of the cable.
 */
const rig = node(
  'BgNode',
  {},
  has(DrillRig),
  node('strata', {}, ...[2, 1, 0, -1].map((i) => image('stratum', { y: i * STRATA_HEIGHT, anchorY: 1 }))),
  image('surface', { y: TOP, anchorY: 1 }),
  node('field', { y: 571 }, has(ObstacleField)),
  node('rubbleNode', {}),
  node(
    'DrillBitNode',
    { y: 499 },
    node(
      'hints',
      { y: -8, opacity: 190 },
      image('chevrons', { x: -150, scaleX: -1 }),
      image('chevrons', { x: 150 }),
    ),
    bit,
    figure('houziSp', 'operator', 'daiji', { y: 38 }),
    image('winch', { y: -32 }),
  ),
);

/**
 * The gun starts with daiji1, the pistol. The two muzzle sparks share the gun's y of -14, and the
 * second sits 16 further right.
 */
const gunner = node(
  'PlayerNode',
  // Monsters stop at a fixed distance from this x. Any further right, they would not cross their attack lines.
  { x: -300, y: -508 },
  has(BoxCollider, { group: 'drillGunner', width: 80, height: 130 }),
  has(PlayerAttack21),
  figure('PlayerSp', 'gunner', 'daiji'),
  figure('QiangSp', 'gun', 'daiji1', { x: 32, y: -14 }),
  effectNode('qiangkou1', figures.spark, { x: 122, y: -14, scale: 0.7 }),
  effectNode('qiangkou2', figures.spark, { x: 138, y: -14 }),
  effectNode('shengjieSp', figures.upgrade),
  lifeBar('HpProgressBar', 'friend', { x: 8, y: 104, w: 122 }, numberLabel('HpLabel', 23, 110, { y: 2 })),
);

/**
 * The gallery comes after the rig and hides whatever of it reaches below ROOF. Earth spans from
 * ROOF to TOP, so its height is their difference. Dusk starts fully transparent. Monsters, splats,
 * bullets and effects have separate layers, with effects above the bullets.
 */
export default sideGame(
  'MiNiGame21',
  has(MiNiGame21),
  node('margin', {}, whole(), has(Sprite, { color: '#52281F' })),
  image('earth', { y: ROOF, w: BACKDROP.w, h: TOP - ROOF, anchorY: 0 }),
  rig,
  picture('dusk', 'MiNiGame21/res/dusk', { w: BACKDROP.w, h: 400, opacity: 0 }, has(Widget, { top: -260 })),
  image('gallery', { y: ROOF, anchorY: 1 }),
  node('DrillBitBg', { y: ROOF, w: BACKDROP.w, h: TOP - ROOF, anchorY: 0 }),
  picture(
    'wavePlate',
    'MiNiGame21/res/plate',
    { y: ROOF - 18 },
    text('BoshuLabel', '', 32, { y: 3, w: 160, h: 44, color: '#FFFFFF', bold: true }),
  ),
  gunner,
  node('mosterNode', { y: -733 }, has(MosterShow21)),
  node('splatNode', {}),
  node('bulletFather', {}),
  node('effectNode', {}),
  pauseButton(),
  unlockTag({ left: 16, top: 24 }),
);
