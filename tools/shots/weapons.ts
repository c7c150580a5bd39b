import { Excel } from '@/excel';
import { Logic_BuffControl } from '@/battle/Logic_BuffControl';
import { Fight } from '../battle/Fight';
import { openStage } from '../shot/screens';
import type { Shot } from '../shot/shot';

/** Defaults for the seconds of firing, the weapons and the perks. */
const AT = 5.2;
const WEAPONS = [1, 2, 13, 17];
const PERKS = [2, 9, 125];

/** Several weapons against durable segments. Each must be easy to tell apart. */
const weapons: Shot = async (setting) => {
  await openStage(setting);
  for (const chain of Excel.dragoninfo_all.values()) chain.hp = chain.hp.map((hp) => hp * 100);
  const [level] = setting.numbers?.('level') ?? [1];
  const weapons = setting.numbers?.('weapons');
  const ids = weapons ?? WEAPONS;
  const { screen } = await Fight.begin({ level, seed: 1, weapons: ids, perks: [] });
  screen.gamePlayer.instanceMap.clear();
  await setting.skip(17);
  Logic_BuffControl.addSkillIds(ids.map((id) => Excel.dragonskill(id)!));
  const perks = setting.numbers?.('perks') ?? (weapons ? [] : PERKS);
  Logic_BuffControl.addWords(perks.map((id) => Excel.dragonword(id)!));
  await setting.skip(setting.numbers?.('at')?.[0] ?? AT);
};
export default weapons;
