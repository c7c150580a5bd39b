/*
 * Puts the monsters of all waves into one battle and keeps the ammo balls at 450. The player's
 * buffs and ammunition are set before play begins, and six seconds pass before preparation ends.
 * The returned function then replaces the balls that have gone.
 */
import type { Node } from '@/engine';
import { ATTR_BUFF } from '@/side/sub0/Attributes';
import { Game0 } from '@/side/sub0/Game0';
import { Game0Data } from '@/side/sub0/Game0Data';
import { sideRow } from '../sideRow';

const AMMO_BALLS = 450;
const LIFETIME_SECONDS = 5;

const gameOf = (root: Node) => root.getComponent(Game0)!;

export default sideRow(
  'the bounce-ball battle: all 890 monsters walk into bursts of twelve, twenty times a second',
  {
    game: 'bounce',
    async prepare(round) {
      const { battle, ctrl, mgr } = gameOf(round.root);
      // The spread comes first, so the huge health and the speed of 1 override the wave's own
      // values.
      for (const wave of Game0Data.monsterData())
        for (let i = 0; i < wave.num; i++) battle.createMonster({ ...wave, hp: 1e12, speed: 1 });
      battle.player.attr.addBuff(ATTR_BUFF.ATK_SPEED_RATE, 20);
      battle.player.attr.addBuff(ATTR_BUFF.AMMO_SPLIT, 4);
      battle.player.addAmmo(1e6);
      mgr.gamePlaying();
      await round.play(LIFETIME_SECONDS + 1);
      const { mapRect } = ctrl;
      const source = mapRect.pieces.findLast(({ isSolid }) => isSolid)!.node;
      return () => {
        // Ends only because each new ball becomes a child of ammoParent at once.
        while (mapRect.ammoParent.children.length < AMMO_BALLS) mapRect.createAmmoBall(source.world, 30);
      };
    },
    load: {
      monsters: [(root) => gameOf(root).battle.monsterArr.length, 890],
      bullets: [(root) => gameOf(root).battle.skillParent.children.length, 950],
      'ammo balls': [(root) => gameOf(root).ctrl.mapRect.ammoParent.children.length, AMMO_BALLS],
    },
  },
);
