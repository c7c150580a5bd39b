/*
 * Crowds the drill game with its largest wave and lets it press towards the gunner for 60 seconds.
 * The load is the number of agents in the shared crowd simulator.
 */
import type { Node } from '@/engine';
import { MiNiGame21 } from '@/side/MiNiGame21/MiNiGame21';
import { Simulator } from '@/side/MiNiGameCommon/crowd/Simulator';
import { sideRow } from '../sideRow';

const LAST_WAVE = 12;
/** By then the wave has piled up before the gunner, where avoiding is hardest. */
const MARCH_SECONDS = 60;

const gameOf = (root: Node) => root.getComponent(MiNiGame21)!;

export default sideRow(
  'the drill shooter: the largest wave crowds the gunner, who fires five bullets a shot',
  {
    game: 'drill',
    async prepare(round) {
      const { mosterNode, PlayerNode, drill } = gameOf(round.root);
      mosterNode.MosterWaveNumber = LAST_WAVE;
      mosterNode.CretaeMoster();
      // Reaches only monsters that already exist, so it has to follow the creation of the wave.
      for (const monster of mosterNode.monsters) monster.hp = 1e9;
      PlayerNode.playerHp = 1e9;
      Object.assign(PlayerNode.stats, { IsupdateWeapon: true, bulletAtkCount: 5 });
      await round.play(MARCH_SECONDS);
      // Cuts the aiming phase short whenever it is found; the other phases run their course.
      return () => {
        if (drill.phase === 'aiming') drill.phase = 'lowering';
      };
    },
    load: { agents: [() => Simulator.instance.getNumAgents(), 241] },
  },
);
