import { Excel } from '@/excel';
import { Game48Monster } from '@/side/MiNiGame48/Game48Monster';
import { SLOT_COUNT } from '@/side/MiNiGame48/Game48Squad';
import { MiNiGame48 } from '@/side/MiNiGame48/MiNiGame48';
import { sideRow } from '../sideRow';

const LARGEST_WAVE = 69;
const BULLETS = 1000;

export default sideRow('the bridge shooter: 1,000 bullets against 160 monsters', {
  game: 'bridge',
  async prepare(round) {
    const { squad, waves, hostNode, buffNode, bullectNode, mgr } = round.root.getComponent(MiNiGame48)!;
    await round.play(8);
    mgr.recycleChildren(buffNode);
    // The monsters walk on the spot in the upper half of the screen, where the bullets have flown longest.
    const wave = { ...Excel.zhiboweikongbc(LARGEST_WAVE)!, speed: 0 };
    for (const row of [wave, wave, { ...wave, Monsternumber: [4] }]) waves.begin([row]);
    hostNode.children.forEach((team, i) => (team.y = 660 - i * 5));
    Object.assign(squad, { curRole: SLOT_COUNT, comb: 50, bite: 2 });
    squad.volley.interval = 0;
    // The squad keeps this many bullets in the air only on a tall screen, so extra volleys make up the number.
    return () => {
      const missing = BULLETS + SLOT_COUNT - bullectNode.children.length;
      for (let i = 0; i < missing; i += SLOT_COUNT) squad['fire']();
    };
  },
  load: {
    bullets: [(root) => root.getComponent(MiNiGame48)!.bullectNode.children.length, BULLETS],
    monsters: [(root) => root.find('hostNode')!.getComponentsInChildren(Game48Monster).length, 160],
  },
});
