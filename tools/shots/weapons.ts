import { instantiate, loadBundle, Node, openScene, Prefab } from '@/engine';
import { ports } from '@/core/ports';
import { Excel } from '@/excel';
import { Logic_BuffControl } from '@/battle/Logic_BuffControl';
import { Logic_Game } from '@/battle/Logic_Game';
import { UI_Game } from '@/battle/ui/UI_Game';
import { Bot } from '../battle/Bot';
import { openStage } from '../shot/screens';
import type { Shot } from '../shot/shot';

/** What the hero carries besides his first weapon, and the perks he has taken. */
const WEAPONS = [2, 13, 17];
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
  await setting.skip(45);
  Logic_BuffControl.addSkillIds(WEAPONS.map((id) => Excel.dragonskill(id)!));
  Logic_BuffControl.addWords(PERKS.map((id) => Excel.dragonword(id)!));
  await setting.skip(5.2);
};
export default weapons;
