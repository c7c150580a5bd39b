/*
 * Pits the largest wave of the prop game against 60 helpers of one role. Both sides are filled
 * before the fight starts, and 25 seconds of play let them meet.
 */
import type { Node } from '@/engine';
import { roleOf } from '@/side/MiNiGame31/brewRules';
import { MiNiGame31 } from '@/side/MiNiGame31/MiNiGame31';
import { repeat, rosterIds } from '@/side/MiNiGameCommon/waves';
import { sideRow } from '../sideRow';

const LARGEST_WAVE = 14;
/** The props of six waves, all saved for one fight. */
const ARMY_SIZE = 60;
const MARCH_SECONDS = 25;

const gameOf = (root: Node) => root.getComponent(MiNiGame31)!;

export default sideRow('the prop merge-pot: the largest wave fights 60 helpers', {
  game: 'prop-pot',
  async prepare(round) {
    const game = gameOf(round.root);
    game.curWave = LARGEST_WAVE;
    // Removes the units already there, so that the enemies are exactly those of the chosen wave.
    game.otherShan.clearUnits();
    game.otherShan.addUnits(rosterIds(game.getCurWaveData().Moster).map(roleOf));
    game.selfShan.addUnits(repeat(roleOf(1), ARMY_SIZE));
    // Comes after both sides are filled, as units added later would keep their normal health.
    for (const gate of [game.selfShan, game.otherShan]) for (const unit of gate.units.members) unit.hp = 1e9;
    game.onFight();
    await round.play(MARCH_SECONDS);
  },
  load: {
    enemies: [(root) => gameOf(root).otherShan.unitCount, 45],
    helpers: [(root) => gameOf(root).selfShan.unitCount, ARMY_SIZE],
  },
});
