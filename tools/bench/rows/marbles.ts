/*
 * Sets up a marble battle that stays at its heaviest, then fires volleys at a steady pace while
 * `sideRow` measures. The preparation strengthens the shots, keeps the chain alive and holds it
 * near the end of its path.
 */
import type { Node } from '@/engine';
import { BuffTypeFuBenGui as Buff } from '@/side/rerizerurid/Const_FuBenGui_Game';
import { LiveBattle } from '@/side/rerizerurid/LiveBattle';
import { sideRow } from '../sideRow';

const VOLLEY_TILES = [Buff.加弹道, Buff.加连续攻击, Buff.子弹穿透];
/** Ten volleys take this many updates. */
const UPDATES_PER_THROW = 60;
const SEAL = 2;

const battleOf = (root: Node) => root.getComponent(LiveBattle)!;

export default sideRow(
  'the marble battle: the largest volleys without a break, at a chain that fills its path',
  {
    game: 'marbles-dungeon',
    async prepare(round) {
      const { buffs, tables, chain, player, bulletNode } = battleOf(round.root);
      for (const row of tables.tiles.values()) {
        // Each matching tile is applied as often as its `buffcount` allows.
        if (VOLLEY_TILES.includes(row.bufftype))
          for (let i = 0; i < row.buffcount; i++) buffs.addBuffValue(row);
      }
      // With this much health the segments outlast the hits, so the chain keeps its length.
      for (const segment of chain.fenduanObject) segment.hp = 1e8;
      // The head moves at 30 until five points before the end of the path, then stops: on a path
      // of 200 points it halts at index 195.
      chain.getMoveSpeed = () => (chain.head!.moveIndex < chain.pathdata.length - 5 ? 30 : 0);
      await round.play(6);
      const seal = tables.bullets.get(SEAL)!;
      let updates = 0;
      return () => {
        // Fires on updates 0, 60, 120 and so on; the counter rises on the skipped ones too.
        if (updates++ % UPDATES_PER_THROW !== 0) return;
        player.fireVolleys();
        // Looks for the last seal by its node name, so a new one is fired only once that is gone.
        if (!bulletNode.getChildByName(seal.bulletres)) player.fireUltimate(seal);
      };
    },
    load: {
      shots: [(root) => battleOf(root).bulletNode.children.length, 150],
      bodies: [(root) => battleOf(root).chain.dragonChain.length, 130],
    },
  },
);
