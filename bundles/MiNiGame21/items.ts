/* The pooled prefabs. */
import { BoxCollider, has, node, prefab, type Prefab } from '@/engine';
import { Bullet21, Bullet2_21 } from '@/side/MiNiGame21/bullets';
import { FLYER, MosterItem21 } from '@/side/MiNiGame21/MosterItem21';
import { ObstacleItem_21, ROCK_SIZE } from '@/side/MiNiGame21/ObstacleItem_21';
import { crowdFigure, effectPrefab, loopingEffect, numberLabel, pooled, unitBar } from '../kit/side';
import { picture, text } from '../kit/ui';
import { CRUMBS, figures, MONSTERS } from './ani/figures';

/**
 * Outlines both the number and the name on a rock, so that they stay readable over its picture.
 */
const ROCK_INK = '#4A2012';

/**
 * The kind arrives as a string key, so it needs Number before the strict comparison with FLYER,
 * which would otherwise fail. Bar height scales with size: at 86 a walker's bar sits about 48
 * above the centre, while at 130 the flyer's factor puts it about 99 below.
 */
function monster(kind: string, size: number): Prefab {
  // Above the flyer, a bar would cover the wave label.
  const barY = size * (Number(kind) === FLYER ? -0.76 : 0.56);
  // The width follows the monster too: 51.6 for a size of 86 and 102 for 170.
  const bar = unitBar(
    'ProgressBarNode',
    'enemy',
    { w: size * 0.6, y: barY },
    numberLabel('HpLabel', 20, size, { y: 16 }),
  );
  // The collider is smaller than the node, 119 by 136 for a size of 170, so shots must reach the
  // body and not just the corner of its square. The prefab's name is also the key of its figure.
  return prefab(
    `Moster${kind}`,
    { w: size, h: size },
    has(BoxCollider, { group: 'drillMonster', width: size * 0.7, height: size * 0.8 }),
    has(MosterItem21),
    crowdFigure('MosterSp', figures[`Moster${kind}`]),
    bar,
  );
}

/** The images point up; the bullet flies along its x axis. */
const pill = (name: string, image: string) =>
  picture(name, `MiNiGame21/res/${image}`, { x: -22, angle: -90 });

/**
 * A monster and its death effect come from the same table row, so neither can be added without the
 * other. In the rock, the glows are listed before the body and so lie behind it; its picture and
 * empty name are starting values. Bullet1 holds both pill images, which lets one pooled prefab
 * serve either gun.
 */
export default pooled([
  ...Object.entries(MONSTERS).flatMap(([kind, { size }]) => [
    monster(kind, size),
    effectPrefab(`death${kind}`, figures[`death${kind}`]),
  ]),
  ...Object.keys(CRUMBS).map((rock) => effectPrefab(`break_${rock}`, figures[`break_${rock}`])),
  prefab(
    'ObstacleItem',
    ROCK_SIZE,
    has(ObstacleItem_21),
    node(
      'LightImg',
      { y: 6 },
      loopingEffect('glow', figures.glow),
      loopingEffect('rifleGlow', figures.rifleGlow),
    ),
    node(
      'body',
      {},
      picture('ItemImg', 'MiNiGame21/res/ObstacleItem/di_2'),
      numberLabel('HpLabel', 44, 190, { y: -2 }, { outline: ROCK_INK }),
      text('NameLabel', '', 26, { y: -38, w: 224, h: 36, color: '#FFE36B', outline: ROCK_INK }),
    ),
  ),
  prefab(
    'Bullet1',
    { scale: 1.3 },
    has(BoxCollider, { group: 'drillBullet', width: 26, height: 17 }),
    has(Bullet21),
    pill('bulletNode1', 'pistolPill'),
    pill('bulletNode2', 'riflePill'),
  ),
  prefab(
    'Bullet2',
    {},
    has(BoxCollider, { group: 'drillMonsterShot', width: 32, height: 32 }),
    has(Bullet2_21),
    loopingEffect('glob', figures.glob),
  ),
  effectPrefab('HitEffect', figures.spark),
  effectPrefab('HitEffect2', figures.gunnerHit),
]);
