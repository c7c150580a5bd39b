/*
 * Taps through the collection page of the hall and checks shards, levels and labels.
 * openCollection opens the hall with a chosen level and number of shards for collectible 2, whose
 * shards are item 3002; tapTile then either unlocks it at once or opens its details. The tile
 * helpers search the screen anew at each call, since a purchase can reorder the tiles.
 */
import { expect, test } from 'vitest';
import type { Node } from '@/engine';
import { Excel } from '@/excel';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { read, seen, texts } from '../eyes';
import { Finger, tap } from '../finger';
import { wait } from '../time';
import { openHall, overHall, press, toasts, useHall } from './hall';

useHall();

const blocks = () => seen('shouCangFather')!.children;
const tiles = () => seen('itemFather', blocks()[0])!.children;
const tileOf = (id: number): Node =>
  tiles().find((tile) => texts(tile).includes(Excel.collectibles(id)!.goodsname))!;

async function openCollection(level: number, shards: number): Promise<void> {
  const hall = await openHall({
    items: { 3002: shards },
    prepare: () => PlayerDataMgr.AddCollectiblesLevel(2, level),
  });
  void hall.showPageWithoutTab('Module_NewModule');
  await wait(1.5);
}

async function tapTile(): Promise<void> {
  await tap(tileOf(2));
  await wait(0.5);
}

test('a tap unlocks a collectible and moves it to the front of its block', async () => {
  await openCollection(0, 6);
  expect(blocks().map((block) => texts(block).slice(0, 2).join())).toEqual([
    '普通,0/7',
    '精良,0/4',
    '稀有,0/4',
  ]);
  await tapTile();
  // Unlocking costs 5 of the 6 shards and opens no view, so one shard is left and the block counts
  // 1/7.
  expect([overHall(), PlayerDataMgr.GetPropById(3002), texts(blocks()[0])[1]]).toEqual([[], 1, '1/7']);
  expect(tiles()[0]).toBe(tileOf(2));
});

test('scrolling from a tile spends nothing', async () => {
  await openCollection(0, 6);
  const finger = await new Finger().down(tileOf(2));
  // Four moves of 15 add up to 60, enough for the release not to count as a tap.
  for (let i = 0; i < 4; i++) await finger.by(0, 15);
  await finger.up();
  expect([overHall(), PlayerDataMgr.GetPropById(3002)]).toEqual([[], 6]);
});

test('with too few shards a tap only shows the details, without an upgrade button', async () => {
  await openCollection(0, 3);
  await tapTile();
  expect([read('countLabel'), read('currStartLabel'), seen('upLevelBtn')]).toEqual(['3/5', 'X0', null]);
  expect(PlayerDataMgr.GetPropById(3002)).toBe(3);
});

test('further levels are bought in the details, and the tile follows', async () => {
  await openCollection(3, 60);
  await tapTile();
  await press('upLevelBtn');
  // The first upgrade takes 50 of the 60 shards; the remaining 10 fall short of the 100 for the
  // next level, so this press only brings the toast.
  await press('upLevelBtn');
  expect([read('currStartLabel'), read('nextStartLabel'), read('countLabel')]).toEqual([
    'X4',
    'X5',
    '10/100',
  ]);
  expect(toasts).toEqual(['碎片不足']);
  await press('closeBtn');
  expect(texts(tileOf(2)).slice(1)).toEqual(['10/100', '4']);
});

test('the top level shows its attributes without a next value', async () => {
  await openCollection(10, 1200);
  await tapTile();
  await press('upLevelBtn');
  expect([read('nextStartLabel'), read('countLabel'), seen('upLevelBtn')]).toEqual(['X11', 'MAX', null]);
  expect([seen('currValueLabel') !== null, seen('nextValueLabel')]).toEqual([true, null]);
});
