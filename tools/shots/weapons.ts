import { instantiate, loadBundle, Node, openScene, Prefab } from '@/engine';
import { ports } from '@/core/ports';
import { Excel } from '@/excel';
import { Logic_BuffControl } from '@/battle/Logic_BuffControl';
import { Logic_Game } from '@/battle/Logic_Game';
import { prepareWeapons } from '@/battle/skills';
import { UI_Game } from '@/battle/ui/UI_Game';
import type { UI_GamePlayer } from '@/battle/ui/UI_GamePlayer';
import { Bot } from '../battle/Bot';
import { openStage } from '../shot/screens';
import type { Shot } from '../shot/shot';

/** Unless others are asked for: what the hero carries, the perks he has taken, and for how many seconds he has fired. */
const AT = 5.2;
const WEAPONS = [1, 2, 13, 17];
const PERKS = [2, 9, 125];

/** Weapons side by side, against segments that hold out: none may be taken for another. */
const weapons: Shot = async (setting) => {
  await openStage(setting);
  ports.screens = new Bot({ perks: [] });
  Logic_Game.levelId = 1;
  const chain = Excel.dragoninfo(1)!;
  chain.hp = chain.hp.map((hp) => hp * 100);
  const game = (await loadBundle('game'))!;
  const scene = openScene(new Node('battle'));
  const screen = scene.addChild(instantiate(game.peek('prefabs/UI_Game', Prefab)!)).getComponent(UI_Game)!;
  screen.init('game', 'UI_Game', []);
  await setting.skip(1);
  const player = Logic_Game.gamePlayer as UI_GamePlayer;
  player.instanceMap.clear();
  const weapons = setting.numbers?.('weapons');
  const ids = weapons ?? WEAPONS;
  void prepareWeapons(ids);
  await setting.skip(44);
  Logic_BuffControl.addSkillIds(ids.map((id) => Excel.dragonskill(id)!));
  const perks = setting.numbers?.('perks') ?? (weapons ? [] : PERKS);
  Logic_BuffControl.addWords(perks.map((id) => Excel.dragonword(id)!));
  await setting.skip(setting.numbers?.('at')?.[0] ?? AT);
};
export default weapons;
