import { point, RADIANS, random, UPDATE, type Node, type Point } from '@/engine';
import { distance, rotateVector } from '@/side/MiNiGameCommon/vectors';
import { ATTR_BUFF } from '@/side/sub0/Attributes';
import { BallState } from '@/side/sub0/board/Ball';
import type { BouncyBody } from '@/side/sub0/board/BouncyBody';
import { deflect, fly } from '@/side/sub0/board/flight';
import { BALL_RANGE, RADIUS } from '@/side/sub0/board/layout';
import { Wall } from '@/side/sub0/board/Wall';
import { Game0 } from '@/side/sub0/Game0';
import { range } from '../../tables/rows';
import type { SideBot } from '../SideBot';

/** The bot takes this long over a shot or a choice. */
const THINKING_UPDATES = 60;
const ANGLES = range(20, 160).filter((degrees) => Math.abs(degrees - 90) > 8);
/** The finger misses the chosen angle by up to this many degrees. */
const AIM_ERROR = 3;
const FINGER_DISTANCE = 400;
/** While it has ammunition, the bot delays its launch to shoot at a monster that is this near. */
const DANGER = { distance: 250, delayUpdates: 600 };
const LOW_AMMO = 60;

const gameOf = (root: Node) => root.getComponent(Game0)!;

/** How often a shot would touch each piece. */
function foresee({ ctrl: { ball, mapRect } }: Game0, degrees: number): Map<BouncyBody, number> {
  const pieces = mapRect.pieces
    .filter((piece) => piece.isSolid)
    .map((piece) => ({
      piece,
      centre: mapRect.node.convertFrom(piece.node),
      reach: RADIUS.ball + (piece instanceof Wall ? RADIUS.wall : RADIUS.bumper),
      isTouching: false,
    }));
  const touches = new Map<BouncyBody, number>();
  const position = mapRect.node.convertFrom(ball.node);
  const dir: Point = point(Math.cos(degrees * RADIANS), Math.sin(degrees * RADIANS));
  while (position.y >= 0) {
    fly(position, dir, UPDATE);
    if (Math.abs(position.x) > BALL_RANGE && position.x * dir.x > 0) deflect(dir, 1);
    for (const one of pieces) {
      const count = touches.get(one.piece) ?? 0;
      const isBroken = one.piece instanceof Wall && one.piece.isBreakable && count >= one.piece.hp;
      const wasTouching = one.isTouching;
      one.isTouching = !isBroken && distance(position, one.centre) <= one.reach;
      if (!one.isTouching || wasTouching) continue;
      touches.set(one.piece, count + 1);
      deflect(dir, one.piece.bouncyScale);
    }
  }
  return touches;
}

/** A broken wall is worth about 1. Buffs that multiply everything else are worth more. */
function worthOf(piece: BouncyBody, touches: number, needsAmmo: boolean): number {
  if (!(piece instanceof Wall)) return 0;
  const { buff, hp } = piece;
  if (!piece.isBreakable) return (Math.min(touches, 4) * buff!.attr) / (needsAmmo ? 30 : 1000);
  const isRare = buff?.type === ATTR_BUFF.ATK || buff?.type === ATTR_BUFF.AMMO_SPLIT;
  const prize = isRare ? 6 : buff?.type === ATTR_BUFF.ATK_RATE ? Math.sqrt(buff.attr / 10) : 1;
  return prize * (touches / hp) * (touches < hp ? 0.6 : 1);
}

/** The angle whose neighbourhood pays best, because the finger is not exact. */
function bestAngle(game: Game0): number {
  const needsAmmo = game.battle.player.ammoCount < LOW_AMMO;
  const worths = ANGLES.map((degrees) =>
    [...foresee(game, degrees)].reduce(
      (sum, [piece, touches]) => sum + worthOf(piece, touches, needsAmmo),
      0,
    ),
  );
  const smoothed = worths.map((worth, i) => worth + (worths[i - 1] ?? 0) + (worths[i + 1] ?? 0));
  return ANGLES[smoothed.indexOf(Math.max(...smoothed))];
}

function shouldWait({ battle }: Game0): boolean {
  const front = battle.getFrontMonster();
  const { player } = battle;
  return !!front && player.ammoCount > 0 && distance(front.node.world, player.node.world) < DANGER.distance;
}

export default {
  entrance: { hub: { bundle: 'sub0', prefab: 'prefab/sub0' } },
  /** Waves also come to a player who does nothing, so this is the first wave that has not been cleared. */
  progress(root) {
    const { monsterArr, monsterIndex } = gameOf(root).battle;
    return monsterArr[0]?.wave.id ?? monsterIndex + 1;
  },
  result(root) {
    const { winPopup, lostPopup } = gameOf(root);
    return winPopup.node.active ? 'win' : lostPopup.node.active ? 'fail' : undefined;
  },
  play(root, hand) {
    const game = gameOf(root);
    const { ball } = game.ctrl;
    let waited = 0;
    return () => {
      const isChoosing = game.selectPopup.node.active;
      if (!isChoosing && ball.ballState !== BallState.Ready) return;
      if (++waited < (!isChoosing && shouldWait(game) ? DANGER.delayUpdates : THINKING_UPDATES)) return;
      waited = 0;
      if (isChoosing) return hand.tap(game.selectPopup.items.children[0]);
      const degrees = bestAngle(game) + (random.next() * 2 - 1) * AIM_ERROR;
      const { x, y } = rotateVector(point(FINGER_DISTANCE, 0), degrees);
      hand.tap(point(ball.node.world.x + x, ball.node.world.y + y));
    };
  },
} satisfies SideBot;
