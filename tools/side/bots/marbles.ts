import { RADIANS, UPDATE, type Node } from '@/engine';
import { AIM_RANGE, Flight } from '@/side/rerizerurid/board/Flight';
import { BuffTypeFuBenGui as Buff, type TileRow } from '@/side/rerizerurid/Const_FuBenGui_Game';
import { LiveBattle } from '@/side/rerizerurid/LiveBattle';
import type { TileBuffs } from '@/side/rerizerurid/TileBuffs';
import type { Hand } from '../Hand';
import type { Entrance, SideBot } from '../SideBot';

/** Seconds that the bot holds its aim, like a practised player. The tiles are visible for a moment before that. */
const AIM_SECONDS = 0.4;
const FINGER_DISTANCE = 250;
/** Seconds that a throw takes besides the flight. */
const THROW_OVERHEAD = 1.2;
/** Bullet rows, by the number of hits that they deal. */
const BEST_ULTIMATES = [2, 7, 3, 10, 5, 8, 6, 4, 9];

const battleOf = (root: Node): LiveBattle => root.getComponent(LiveBattle)!;

/** Roughly the share by which a tile raises the damage of a throw. */
function gain({ bufftype, buffvalue }: TileRow, buffs: TileBuffs): number {
  const sum = buffs.getBuffValue(bufftype);
  switch (bufftype as Buff) {
    case Buff.加攻击:
      return buffvalue / (10 + sum);
    case Buff.乘攻击:
      return (sum + buffvalue) / (sum || 1) - 1;
    case Buff.加弹道:
    case Buff.加连续攻击:
    case Buff.子弹穿透:
      return buffvalue / (1 + sum);
    default:
      return buffvalue / 400;
  }
}

/** The whole angle whose flight gains the most for the time that it takes. */
function bestAngle({ board, buffs }: LiveBattle): number {
  const offers = board.tiles.filter(({ nowdata }) => nowdata);
  let best = { angle: 90, score: 0 };
  for (let angle = AIM_RANGE.min; angle <= AIM_RANGE.max; angle++) {
    const touched = new Set<(typeof offers)[number]>();
    let seconds = THROW_OVERHEAD;
    for (const flight = new Flight(angle); !flight.isOver; seconds += UPDATE) {
      flight.step();
      for (const tile of offers) if (flight.touches(tile.node)) touched.add(tile);
    }
    const score = [...touched].reduce((sum, tile) => sum + gain(tile.nowdata!, buffs), 0.02) / seconds;
    if (score > best.score) best = { angle, score };
  }
  return best.angle;
}

function play(root: Node, hand: Hand): () => void {
  const battle = battleOf(root);
  let held = 0;
  return () => {
    const { board, choice } = battle;
    if (choice?.acceptsPick) {
      const ranks = choice.nowskills.map(({ id }) => BEST_ULTIMATES.indexOf(id));
      hand.tap(choice.cards.slots.children[ranks.indexOf(Math.min(...ranks))]);
    } else if (hand.position) {
      if ((held += UPDATE) >= AIM_SECONDS) hand.up();
    } else if (board.isReady && !battle.mgr.isHalted && board.tiles.some(({ nowdata }) => nowdata)) {
      const { x, y } = board.node.worldPosition;
      const angle = bestAngle(battle) * RADIANS;
      hand.down({ x: x + FINGER_DISTANCE * Math.cos(angle), y: y + FINGER_DISTANCE * Math.sin(angle) });
      held = 0;
    }
  };
}

const bot = (entrance: Entrance): SideBot => ({
  entrance,
  isReady: (root) => battleOf(root).isReady,
  play,
  progress: (root) => Math.round(100 * battleOf(root).chain.progress),
});

export default { marbles: bot({ hub: 1 }), 'marbles-dungeon': bot({ dungeon: 3 }) };
