/* The pooled prefabs. */
import { BoxCollider, Digits, has, part, prefab, Sprite, type Prefab } from '@/engine';
import { Game48Pellet } from '@/side/MiNiGame48/dragon';
import { Game48EntryNode } from '@/side/MiNiGame48/Game48EntryNode';
import { Game48Ice } from '@/side/MiNiGame48/Game48Ice';
import { Game48Monster } from '@/side/MiNiGame48/Game48Monster';
import { Game48MonsterTeam } from '@/side/MiNiGame48/Game48MonsterTeam';
import { Game48Prop } from '@/side/MiNiGame48/Game48Prop';
import { StraightBullet } from '@/side/MiNiGameCommon/StraightBullet';
import {
  crowdFigure,
  effectNode,
  effectPrefab,
  gateBoard,
  hitNumber,
  loopingEffect,
  numberLabel,
  pooled,
} from '../kit/side';
import { picture, text } from '../kit/ui';
import { figures, SIZES } from './ani/figures';

/**
 * Has to agree with the figures: monster2 and death2 are the pair built at the boss's size.
 */
const BOSS = 2;

/**
 * Builds a germ or the boss from one template; kind also selects the walking and dying figures by
 * name.
 */
function monster(kind: 1 | 2 | 3): Prefab {
  const isBoss = kind === BOSS;
  const size = isBoss ? SIZES.boss : SIZES.germ;
  // The box covers 80% of the figure, 240 for the boss and 88 for a germ, before the node's own
  // scale of 0.8. The boss alone gets a life label, and the same condition adds both the reference
  // and the node, so that neither exists without the other. The label hangs at 300 * -0.42 = -126.
  return prefab(
    `monster${kind}`,
    { w: size, h: size, scale: 0.8 },
    has(BoxCollider, { group: 'bridgeMonster', width: size * 0.8, height: size * 0.8 }),
    has(Game48Monster, isBoss ? { power: 4, HpLabel: part('HpLabel', Digits) } : {}),
    crowdFigure('MosterSp', figures[`monster${kind}`]),
    effectNode('dieSp', figures[`death${kind}`]),
    ...(isBoss ? [numberLabel('HpLabel', 48, size, { y: -size * 0.42 })] : []),
  );
}

/** A single node, because a thousand can be in flight. The anchor is on the pill, ahead of its streak. */
const bullet = (name: string, image: number): Prefab =>
  prefab(
    name,
    { w: 18, h: 63, anchorY: 0.78 },
    has(Sprite, { path: `MiNiGame48/res/bullet${image}` }),
    has(BoxCollider, { group: 'bridgeShot', width: 18, height: 27 }),
    has(StraightBullet),
  );

/**
 * The box sits on the root and everything visible under jiaoziNode, so the picture can be moved or
 * hidden with its icon and labels while the box stays in place. The icon shown here is just a
 * starting value, and vL starts empty.
 */
const ice = prefab(
  'Ice',
  { w: 170, h: 110 },
  has(BoxCollider, { group: 'bridgeTarget', width: 170, height: 110 }),
  has(Game48Ice),
  picture(
    'jiaoziNode',
    'MiNiGame48/res/ice',
    {},
    picture(
      'daoju_di',
      'MiNiGame48/res/iconBase',
      { x: -52, y: 14 },
      picture('iceSprite', 'MiNiGame48/res/icon/daoju_1', { w: 58, h: 58 }),
    ),
    numberLabel('hpL', 33, 108, { y: 10 }),
    text('vL', '', 30, { y: -33, w: 164, h: 38, color: '#FFE36B', outline: '#0D3B86' }),
  ),
);

/**
 * Collision groups are shared: bullets and the pellet are both "bridgeShot", ice and gates both
 * "bridgeTarget". A change to what a group collides with therefore affects both of its users. The
 * suffix of a bullet's name and its picture number have to stay in step.
 */
export default pooled([
  // The height sets the spacing of teams, and so the time that the player has per wave.
  prefab('MonsterTeam', { w: 300, h: 195 }, has(Game48MonsterTeam)),
  monster(1),
  monster(2),
  monster(3),
  bullet('Bullet', 0),
  bullet('Bullet1', 1),
  bullet('Bullet2', 2),
  ice,
  prefab(
    'Pellet',
    { w: 48, h: 48 },
    has(Sprite, { path: 'MiNiGame48/res/pellet' }),
    has(BoxCollider, { group: 'bridgeShot', width: 48, height: 48 }),
    has(Game48Pellet),
  ),
  prefab(
    'entryNode',
    { w: 240, h: 150 },
    has(BoxCollider, { group: 'bridgeTarget', width: 240, height: 150 }),
    has(Game48EntryNode),
    ...gateBoard(240, 'MiNiGame48/res/icon/citiao_2', 'MiNiGame48/res/icon/citiao_1'),
  ),
  // The small box lets a prop be seen on its short way.
  prefab(
    'flyProp',
    { w: 2, h: 2, scale: 1.2 },
    has(Game48Prop),
    loopingEffect('daojudiguang', figures.propGlow),
    picture('icon', 'MiNiGame48/res/icon/daoju_1'),
  ),
  prefab('die', {}, effectNode('siwang', figures.roleDeath), picture('zhuahen', 'MiNiGame48/res/claw')),
  effectPrefab('baozha', figures.hit),
  effectPrefab('bingkuaiposui', figures.shatter),
  hitNumber(22, picture('baoji', 'MiNiGame48/res/crit')),
]);
