import { Excel } from '@/excel';
import { HallMgr } from '@/save/HallMgr';
import { Logic_Game } from '@/battle/Logic_Game';
import { Fight, type BattleOptions } from '../battle/Fight';
import { pathProgress } from '../battle/pathProgress';
import { openStage } from '../shot/screens';
import type { Setting, Shot } from '../shot/shot';

/** Sets up the stage for `fightOnStage`. */
export const fight: typeof fightOnStage = async (setting, ...rest) => {
  await openStage(setting);
  return fightOnStage(setting, ...rest);
};

/**
 * Lets the bot play a level for the given time, with the chains' HP multiplied by `toughness`. `--level`,
 * `--at` and `--weapons` override the scene.
 */
export async function fightOnStage(
  setting: Setting,
  level: number,
  seconds: number,
  { toughness = 1, ...options }: Partial<BattleOptions> & { toughness?: number } = {},
): Promise<Fight> {
  for (const chain of Excel.dragoninfo_all.values()) chain.hp = chain.hp.map((hp) => hp * toughness);
  const weapons = setting.numbers?.('weapons') ?? options.weapons;
  // A veteran plays their latest level, because early chains would die at the entrance.
  const reached = options.coins ? level : Math.max(level, HallMgr.getMaxLevel()?.levelId ?? 1);
  const battle = await Fight.begin({
    level: setting.numbers?.('level')?.[0] ?? reached,
    seed: 7,
    ...options,
    weapons,
  });
  await battle.play(setting.numbers?.('at')?.[0] ?? seconds);
  return battle;
}

/** Plays on until `isWorthIt` holds and a head has passed that share of its path. */
export async function toClimax(battle: Fight, share: number, isWorthIt: () => boolean): Promise<void> {
  const isNear = () => Logic_Game.dragonView.some((chain) => pathProgress(chain) > share);
  while (!(isNear() && isWorthIt()) && !battle.bot.result) await battle.step();
}

/** True while many damage numbers are visible and a segment bursts. */
export const isFullFire = ({ screen }: Fight): boolean =>
  screen.gamerenderNode.hurtNode.children.length > 8 &&
  (screen.gamerenderNode.otherNode.getChildByName('item_bodydie_nodes')?.children.length ?? 0) > 0;

const pillsInFlight = ({ screen }: Fight): number =>
  screen.node.find('bullet_aixin_nodes')?.children.length ?? 0;

/** Three parallel pills, repeated volleys and some critical hits. */
const PERKS = [2, 10, 10, 5, 5, 17];

/** The first level under full fire, or at the second given by `--at`. */
const fullFire: Shot = async (setting) => {
  const battle = await fight(setting, 1, 30, { toughness: 4, weapons: [1, 9, 4, 13], perks: PERKS });
  if (setting.numbers?.('at')) return;
  await toClimax(battle, 0.5, () => isFullFire(battle) && pillsInFlight(battle) >= 3);
  // By then, the flash of the burst no longer hides the worm's face.
  await battle.play(0.55);
};
export default fullFire;
