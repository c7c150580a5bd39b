import { Prefab } from '@/engine';
import { ResLoader } from '@/core/ResLoader';
import { ResUtil } from '@/core/ResUtil';
import { UIManager } from '@/ui/UIManager';
import { patiently } from '../shot/screens';
import type { Shot } from '../shot/shot';
import { fight } from './battle';

/** What a new player sees first. */
const firstGuide: Shot = async (setting) => {
  await fight(setting, 1, 4);
  const loading = ResLoader.loadRes('game', 'prefabs/pop/FirstGuideNode', Prefab);
  await patiently(() => false, setting.skip, loading);
  UIManager.getViewByName('game', 'UI_Game')!.node.addChild(ResUtil.instantiate((await loading)!)).y = -520;
  await setting.skip(0.5);
};
export default firstGuide;
