import type { Node } from '@/engine';
import { MiNiGame32 } from '@/side/MiNiGame32/MiNiGame32';
import { repeat, rosterIds } from '@/side/MiNiGameCommon/waves';
import { sideRow } from '../sideRow';

const LARGEST_WAVE = 25;
/** Fifty each of two ranged and two melee roles. */
const ARMY = [4, 5, 6, 7].flatMap((id) => repeat(id, 50));
/** By then all of the player's units and most enemies have reached the front. */
const MARCH_SECONDS = 70;

const gameOf = (root: Node) => root.getComponent(MiNiGame32)!;

export default sideRow('the coin merge-pot: 500 enemies fight 200 helpers', {
  game: 'coin-pot',
  async prepare(round) {
    const game = gameOf(round.root);
    game.curWave = LARGEST_WAVE;
    game.otherShan.deploy(rosterIds(game.getCurWaveData().Moster));
    game.selfShan.deploy(ARMY);
    for (const gate of [game.selfShan, game.otherShan]) for (const unit of gate.units.members) unit.hp = 1e9;
    game.mgr.isFighting = true;
    await round.play(MARCH_SECONDS);
  },
  load: {
    enemies: [(root) => gameOf(root).otherShan.unitCount, 500],
    helpers: [(root) => gameOf(root).selfShan.unitCount, 200],
    bullets: [(root) => gameOf(root).bullectNode.children.length, 50],
  },
});
