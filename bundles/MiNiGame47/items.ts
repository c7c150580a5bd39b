/* The pooled prefabs. */
import { BoxCollider, has, node, prefab, Sprite, type Prefab } from '@/engine';
import { MiNiGame47EntryBuff } from '@/side/MiNiGame47/MiNiGame47EntryBuff';
import { MiNiGame47EntryNode } from '@/side/MiNiGame47/MiNiGame47EntryNode';
import { MiNiGame47Monster } from '@/side/MiNiGame47/MiNiGame47Monster';
import { StraightBullet } from '@/side/MiNiGameCommon/StraightBullet';
import { crowdFigure, effectNode, effectPrefab, gateBoard, hitNumber, pooled, unitBar } from '../kit/side';
import { picture } from '../kit/ui';
import { figures, MINION_SIZE, minions } from './ani/figures';

/**
 * Two boards of this width, centred at -155 and 155, leave a gap of 10 and fill the entry's 610
 * exactly.
 */
const BOARD = { w: 300, h: 150 };

/**
 * The minions share their contact group with the boss and the boards, so the hero's bullets meet
 * all three through one group. The collider covers the full square.
 */
const minion = ({ name, body, death }: (typeof minions)[number]): Prefab =>
  prefab(
    name,
    { w: MINION_SIZE, h: MINION_SIZE },
    has(BoxCollider, { group: 'bossPhaseTarget', width: MINION_SIZE, height: MINION_SIZE }),
    has(MiNiGame47Monster),
    crowdFigure('MosterSp', body),
    effectNode('dieSp', death),
    unitBar('ProgressBarNode', 'enemy', { y: 56, w: 60 }),
  );

/** A single node, because six hundred can be in flight. The anchor is on the pill, ahead of its streak. */
const bullet = (name: string): Prefab =>
  prefab(
    name,
    { w: 22, h: 77, anchorY: 0.78 },
    has(Sprite, { path: `MiNiGame47/res/${name}` }),
    has(BoxCollider, { group: 'bossPhaseBullet', width: 22, height: 33 }),
    has(StraightBullet),
  );

/**
 * The collider is 116 high, less than the board's 150. The icon is just a starting image.
 */
const board = (name: string, x: number) =>
  node(
    name,
    { x, ...BOARD },
    has(BoxCollider, { group: 'bossPhaseTarget', width: BOARD.w, height: 116 }),
    has(MiNiGame47EntryBuff),
    ...gateBoard(BOARD.w, 'MiNiGame47/res/icon/citiao_di_2', 'MiNiGame47/res/icon/citiao_di_1', 84),
    picture('iconNode', 'MiNiGame47/res/icon/citiao_1', { x: -82, y: -3 }),
  );

/**
 * The builders are passed straight to map(), which also hands over the index, so a second
 * parameter added to one of them would receive that number. A bullet's name is both its prefab's
 * name and its picture's file name.
 */
export default pooled([
  ...minions.map(minion),
  ...['zidan_1', 'zidan_2', 'zidan_3'].map(bullet),
  prefab(
    'entryNode',
    { w: 610, h: BOARD.h },
    has(MiNiGame47EntryNode),
    board('left', -155),
    board('right', 155),
  ),
  prefab('qiu', { w: 110, h: 110 }, has(Sprite, { path: 'MiNiGame47/res/ball' })),
  effectPrefab('eff_heit', figures.smoke),
  effectPrefab('baozha', figures.hit),
  hitNumber(19),
]);
