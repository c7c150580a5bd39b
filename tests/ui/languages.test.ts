import { beforeAll, beforeEach, expect, test } from 'vitest';
import { findPicture, loadBundle, Skeleton, Sprite, world, type Component } from '@/engine';
import { GameResultType } from '@/battle/Const_Game';
import { PropId } from '@/core/Const_Common';
import { composed, setLocal } from '@/core/LocalizationManager';
import { LittleRuleMgr } from '@/ui/LittleRuleMgr';
import { TipMgr } from '@/ui/TipMgr';
import { UIManager } from '@/ui/UIManager';
import { loadGame, newPlayer, openBattle } from '../battle/popupStage';
import { texts } from '../eyes';
import { steps, until, wait } from '../time';

const JAPANESE = /[\p{sc=Han}\p{sc=Hiragana}\p{sc=Katakana}]/u;

beforeAll(async () => {
  await loadGame();
  await Promise.all(['ja', 'en'].map((name) => loadBundle(name)));
});

beforeEach(async () => {
  await newPlayer();
  setLocal('ja');
});

const inSight = <T extends Component>(type: new () => T): T[] =>
  world.getComponentsInChildren(type).filter(({ node }) => node.activeInTree);

/** Texts, letterings that move, and pictures with words in them. */
const notInEnglish = (): string[] => [
  ...texts(world).filter((text) => JAPANESE.test(text)),
  ...inSight(Skeleton).flatMap(({ animation }) => (animation.endsWith('_ja') ? animation : [])),
  ...inSight(Sprite).flatMap(({ picture }) => {
    const english = picture && findPicture(`en/${picture.name}`);
    return english && english !== picture ? picture.name : [];
  }),
];

async function comes(opening: Promise<unknown>): Promise<void> {
  let screen: unknown;
  void opening.then((opened) => (screen = opened));
  await until(() => screen);
}

const popup =
  (key: string, data: object = {}) =>
  async () => {
    await openBattle();
    await comes(UIManager.open('game', key as 'UI_GamePause', false, { closeBack() {}, data } as never));
  };

test.each<[string, () => unknown]>([
  ['the hall', () => comes(UIManager.open('home', 'UI_Hall'))],
  ['a battle', () => openBattle()],
  ['the coin dungeon', () => openBattle({ mode: 1 })],
  ["the enemy's banner", popup('UI_BossComming')],
  ['the pause', popup('UI_GamePause')],
  ['a choice of perks', popup('UI_GameWord', { boxtype: 1 })],
  ['a choice of weapons', popup('UI_GameWeapon')],
  ['the gift of a hard level', () => openBattle({ difficulty: 1 }).then(() => wait(1))],
  ['the revive', popup('UI_GameRevive')],
  ['a win', popup('UI_GameWin', { code: GameResultType.win })],
  ['a defeat', popup('UI_GameWin', { code: GameResultType.fail })],
  ['the offer of a voucher', () => comes(UIManager.open('common', 'UI_UseAdvoucher', false, () => {}))],
  ['a dialog', () => TipMgr.showDialog({ title: '提示', content: composed('第{1}关', [3]) })],
  ['a toast', () => TipMgr.showToast(composed('第{1}关', [3]))],
  ['a tooltip', () => void LittleRuleMgr.ShowOne({ viewType: 1, type: 0, id: PropId.金币 })],
])('nothing of the last language stays on %s', async (_, open) => {
  await open();
  await steps(20);
  expect(notInEnglish()).not.toEqual([]);
  setLocal('en');
  expect(notInEnglish()).toEqual([]);
});
