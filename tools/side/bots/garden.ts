/*
 * Plays a game of beds and seeds by choosing one tap or drag at a time and carrying it out over
 * the following updates. While building, it goes for the dearest affordable goods that it has a
 * use for, and otherwise taps the refresh or the fight button. Outside building, its one possible
 * move is a tap on the rage node when a monster is close. The closure in play holds the current
 * move, and decides nothing new while the finger is down.
 */
import type { Node, Point } from '@/engine';
import { MiNiGame45 } from '@/side/MiNiGame45/MiNiGame45';
import type { MiNiGame45Plant } from '@/side/MiNiGame45/MiNiGame45Plant';
import type { MiNIGame45StoreItem } from '@/side/MiNiGame45/MiNIGame45StoreItem';
import { RINGS } from '@/side/MiNiGame45/rings';
import {
  acceptsSeed,
  isSpeed,
  isStick,
  mergeRefusal,
  roleOf,
  seedOf,
  type Plant,
} from '@/side/MiNiGame45/rules';
import { distance } from '@/side/MiNiGameCommon/vectors';
import type { SideBot } from '../SideBot';
import { REACTION_UPDATES } from '../steering';

/** A drag, or a tap if it has no end. */
interface Move {
  readonly from: Node;
  readonly to?: Node | Point;
}

const DRAG_SPEED = 2400;
/** From this wave on, the bot buys only seeds of at least this price. */
const PICKY = { wave: 9, price: 30 };
/** The bot refreshes the store only with enough coins for a cheap seed, or a good one once every bed is planted. */
const REFRESH_FROM = { sowing: 15, upgrading: 45 };
const REFRESHES_PER_WAVE = 6;
/** Monsters this near to the nurse are worth the rage. */
const DANGER = 260;

const gameOf = (root: Node) => root.getComponent(MiNiGame45)!;
/**
 * Each star doubles the worth: a seed of price 15 at star 3 counts as 15 * 4 = 60.
 */
const worthOf = ({ role, starLevel }: Plant) => seedOf(role).price * 2 ** (starLevel - 1);

/** Lengthens the shortest rod, so that the stick waters beds that are already planted. */
function bestStickPlace({ sprinkler }: MiNiGame45): Point | undefined {
  const { lengths } = sprinkler;
  const length = Math.min(...lengths);
  return length < RINGS.length ? sprinkler.nextStickPlace(lengths.indexOf(length)) : undefined;
}

function mergeAmong(planted: MiNiGame45Plant[]): Move | undefined {
  for (const [i, inner] of planted.entries()) {
    // Only later beds are searched, so each pair is tried once, with the later plant dragged onto
    // the earlier.
    const outer = planted.slice(i + 1).find(({ plant }) => !mergeRefusal(plant!, inner.plant!));
    if (outer) return { from: outer.node, to: inner.node };
  }
  return undefined;
}

/** Plants the slot's seed, or makes room for it. */
function sow(game: MiNiGame45, slot: MiNIGame45StoreItem): Move | undefined {
  const goods = slot.data!;
  const { discs } = game.garden;
  const target = discs.find(({ plant }) => !plant) ?? discs.find(({ plant }) => acceptsSeed(plant!, goods));
  if (target) return { from: slot.node, to: target.node };
  // No bed is empty here, or target would have been found, so the plant assertions hold.
  const [weakest] = discs.toSorted((a, b) => worthOf(a.plant!) - worthOf(b.plant!));
  // The second test ignores stars: the price 15 plant worth 60 is still outdated, as 15 is below
  // 30.
  const isOutdated = worthOf(weakest.plant!) < goods.price || seedOf(weakest.plant!.role).price < PICKY.price;
  const canSell = isOutdated && goods.price >= PICKY.price;
  // Neither move uses the seed; it can be planted at a later decision, once a bed is free.
  return mergeAmong(discs) ?? (canSell ? { from: weakest.node, to: game.saleNode } : undefined);
}

function buy(game: MiNiGame45, slot: MiNIGame45StoreItem): Move | undefined {
  const goods = slot.data!;
  if (isSpeed(goods)) return { from: slot.node };
  if (isStick(goods)) {
    const to = bestStickPlace(game);
    return to && { from: slot.node, to };
  }
  const isWanted = game.curWave + 1 < PICKY.wave || goods.price >= PICKY.price;
  return isWanted && roleOf(goods) ? sow(game, slot) : undefined;
}

function build(game: MiNiGame45, refreshesLeft: number): Move {
  // Goods that buy turns down give undefined, so a cheaper one behind them still gets its chance.
  const purchase = game.slots
    .filter(({ data }) => data && data.price <= game.coin)
    .sort((a, b) => b.data!.price - a.data!.price)
    .map((slot) => buy(game, slot))
    .find((move) => move);
  const isFull = game.garden.discs.every(({ plant }) => plant);
  const refreshes = refreshesLeft > 0 && game.coin >= REFRESH_FROM[isFull ? 'upgrading' : 'sowing'];
  return purchase ?? { from: game.storeNode.find(refreshes ? 'refreshBtn' : 'fightBtn')! };
}

function defend({ rageNode, battle, base }: MiNiGame45): Move | undefined {
  if (!rageNode.node.active || rageNode.rageTime > 0) return undefined;
  const nearest = battle.monsters.nearest(base.node.world);
  return nearest && distance(nearest.node.world, base.node.world) < DANGER
    ? { from: rageNode.node }
    : undefined;
}

export default {
  entrance: { hub: 18 },
  minutes: 90,
  progress: (root) => Math.min(gameOf(root).curWave + 1, 50),
  play(root, hand) {
    const game = gameOf(root);
    let move: Move | undefined;
    let waited = 0;
    let refreshesLeft = REFRESHES_PER_WAVE;
    return () => {
      if (hand.position) {
        // A tap has no end, so the finger lifts on the update after the press; a drag lifts once
        // moveTowards reports arrival.
        if (!move?.to || hand.moveTowards(move.to, DRAG_SPEED)) hand.up();
        return;
      }
      if (++waited < REACTION_UPDATES) return;
      waited = 0;
      if (game.mgr.GameStart) refreshesLeft = REFRESHES_PER_WAVE;
      move = game.isBuilding ? build(game, refreshesLeft) : defend(game);
      // Recognised by the node's name, because build returns the same kind of move for a purchase
      // and a refresh.
      if (move?.from.name === 'refreshBtn') refreshesLeft--;
      if (move) hand.down(move.from);
    };
  },
} satisfies SideBot;
