import { Excel } from '@/excel';
import { Game48Monster } from '@/MiNiGame48/Game48Monster';
import { SLOT_COUNT } from '@/MiNiGame48/Game48Squad';
import { MiNiGame48 } from '@/MiNiGame48/MiNiGame48';
import { sideRow } from '../sideRow';

const LARGEST_WAVE = 69;

export default sideRow(
  'the bridge shooter: the full squad at the highest fire rate against two of the largest waves',
  {
    game: 'bridge',
    async prepare(round) {
      const { squad, waves, hostNode, buffNode, mgr } = round.root.getComponent(MiNiGame48)!;
      await round.play(8);
      mgr.recycleChildren(buffNode);
      // Two waves walk on the spot in the upper half of the screen, where the bullets have flown longest.
      const wave = { ...Excel.zhiboweikongbc(LARGEST_WAVE)!, speed: 0 };
      waves.begin([wave]);
      waves.begin([wave]);
      hostNode.children.forEach((team, i) => (team.y = 660 - i * 5));
      Object.assign(squad, { curRole: SLOT_COUNT, comb: 50, bite: 2 });
      squad.volley.interval = 0;
    },
    load: {
      bullets: [(root) => root.getComponent(MiNiGame48)!.bullectNode.children.length, 750],
      monsters: [(root) => root.find('hostNode')!.getComponentsInChildren(Game48Monster).length, 156],
    },
  },
);
