/*
 * Warms the dungeon up for 6 seconds, fires the chosen ultimates and plays 1.3 seconds more.
 */
import { LiveBattle } from '@/side/rerizerurid/LiveBattle';
import type { Shot } from '../shot/shot';
import { sideShot } from '../shot/sideGame';

const SEAL = 2;

/** `--weapons` names the ultimate's bullet row. */
const shot: Shot = (setting) =>
  sideShot('marbles-dungeon', 1.3, async (round) => {
    const { player, tables } = round.root.getComponent(LiveBattle)!;
    await round.play(6);
    // Several ids fire one after another with no step between them; an id missing from the table
    // yields undefined.
    for (const id of setting.numbers?.('weapons') ?? [SEAL]) player.fireUltimate(tables.bullets.get(id)!);
  })(setting);

export default shot;
