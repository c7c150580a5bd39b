import { point, type Node, type Point } from '@/engine';
import { Excel } from '@/excel';
import { JOYSTICK_RADIUS } from '@/side/MiNiGame44/Game44Joystick';
import type { Goods } from '@/side/MiNiGame44/Game44Shop';
import { MiNiGame44 } from '@/side/MiNiGame44/MiNiGame44';
import { sizeOf } from '@/side/MiNiGameCommon/nodes';
import { distance } from '@/side/MiNiGameCommon/vectors';
import type { Hand } from '../Hand';
import type { SideBot } from '../SideBot';
import { REACTION_UPDATES } from '../steering';

const THUMB = point(540, 260);
/** The defenders' total HP that the bot wants, as a share of the wave's. */
const SAFETY = 0.9;
/** Riders are trained until they are this many times as strong as the wave's enemies. */
const TRAINING_LEAD = 0.9;
/** Beyond this packing level, an upgrade no longer earns its price back before the last waves. */
const LAST_PACK_LEVEL = 13;
/** The courier has arrived within this distance of a circle's centre. */
const ARRIVED = 36;
/** The bot sets out for the circles once it can pay for this many of the defenders that it lacks. */
const BATCH = 8;

const gameOf = (root: Node) => root.getComponent(MiNiGame44)!;

/** How many more defenders the current wave calls for. A returning player knows the waves. */
function missingDefenders({ waves, defenders, shop }: MiNiGame44): number {
  const { Monsterwaves, Monsternumber, MonsterIncrease } = waves.curWaveData;
  const hpOf = (roleId: number) => Excel.waimaizhiwangjuese(roleId)!.qishouHP;
  const threat =
    Monsternumber.reduce((sum, count, i) => sum + count * hpOf(Monsterwaves[i]), 0) * MonsterIncrease;
  const strength = [...defenders.members].reduce((sum, { hp }) => sum + hp, 0);
  const { CorrespondingRole, Increase } = shop.riderOf('long');
  return Math.ceil((SAFETY * threat - strength) / (hpOf(CorrespondingRole) * Increase));
}

/** The circle to stand on, or null to go on packing. `current` is the previous choice. */
function errand(game: MiNiGame44, current: Goods | null): Goods | null {
  const { shop, waves } = game;
  const canPay = (goods: Goods, count = 1) =>
    shop.myFood + shop.paid[goods] >= count * (shop.priceOf(goods) ?? Infinity);
  const missing = missingDefenders(game);
  if (missing > 0) {
    const isHiring = current === 'melee' || current === 'long';
    if (isHiring) return canPay(current) ? current : null;
    if (canPay('long', Math.min(missing, BATCH))) return waves.curWave % 3 === 0 ? 'melee' : 'long';
    return null;
  }
  const isOutclassed = shop.riderOf('long').Increase < TRAINING_LEAD * waves.curWaveData.MonsterIncrease;
  const level = isOutclassed || shop.curPackLevel >= LAST_PACK_LEVEL ? 'up' : 'pack';
  return canPay(level) ? level : null;
}

function nearestTable({ tableNode, playerNode }: MiNiGame44): Point | null {
  const gap = (table: Node) => distance(table.world, playerNode.node.world);
  const [nearest] = tableNode.children.filter(({ active }) => active).sort((a, b) => gap(a) - gap(b));
  return nearest?.worldPosition ?? null;
}

/** Where the courier must be for her feet to be on a circle; null once she is there. */
function spotOn({ cicrleNode, playerNode }: MiNiGame44, goods: Goods): Point | null {
  const { x, y } = cicrleNode.getChildByName(goods)!.world;
  const spot = point(x, y + sizeOf(playerNode.node).height / 2 - ARRIVED / 2);
  return distance(spot, playerNode.node.world) < ARRIVED ? null : spot;
}

function pushJoystick(hand: Hand, from: Readonly<Point>, to: Point): void {
  const share = JOYSTICK_RADIUS / (distance(from, to) || 1);
  if (!hand.position) hand.down(THUMB);
  hand.move(point(THUMB.x + (to.x - from.x) * share, THUMB.y + (to.y - from.y) * share));
}

export default {
  entrance: { hub: 17 },
  minutes: 90,
  progress: (root) => gameOf(root).waves.curWave + 1,
  play(root, hand) {
    const game = gameOf(root);
    let updates = 0;
    let goods: Goods | null = null;
    return () => {
      if (updates++ % REACTION_UPDATES !== 0) return;
      goods = errand(game, goods);
      const goal = goods ? spotOn(game, goods) : nearestTable(game);
      if (goal) pushJoystick(hand, game.playerNode.node.world, goal);
      else hand.up();
    };
  },
} satisfies SideBot;
