/*
 * Checks the seven-day sign-in, both by calling `signIn` directly and by tapping through its
 * screen. `signIn` returns the reward, or null when the date has been paid already. The tests move
 * the device's clock to skip days, go back or cross midnight, and restart the game where the
 * result must come from the save.
 */
import { expect, test } from 'vitest';
import { clock, type Node } from '@/engine';
import { Excel } from '@/excel';
import { signIn, signInState } from '@/liveops/signIn';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { seen, texts } from '../eyes';
import { tap } from '../finger';
import { openHall, overHall, press, reload, tapBackdrop, useHall } from '../hall/hall';
import { expectSaveEqualsMemory } from '../save/reload';
import { wait } from '../time';
import { hasDot, held, override, shiftDays, wallet } from './liveops';

useHall();

const cardOf = (day: number): Node => seen('days')!.children[day - 1];
const iconOf = (day: number): Node => seen('item_iconItem', cardOf(day))!;
/**
 * One letter per day, from the start of its state: `c` for the days already claimed and `l` for
 * those still ahead, so `cclllll` means that two are claimed.
 */
const states = () => [...Excel.sevenday_all.keys()].map((day) => signInState(day)[0]).join('');

test('eight sign-ins with skipped days between them pay days 1 to 7, then day 1', async () => {
  // A new player owns no purple weapon, so the third day's shards count towards the first one.
  const purple = [...Excel.dragonskill_all.values()].find(
    ({ quality, isshow }) => quality === 3 && isshow !== -1,
  )!;
  const days = Array.from({ length: 8 }, () => {
    // Two days at a time leave a day without a sign-in each time. The reward still moves on by
    // one, so a gap neither skips a reward nor starts over. The eighth sign-in begins a new round,
    // and the states go from `ccccccc` to `cllllll`.
    shiftDays(2);
    const [{ id, count }] = signIn()!.reward;
    return `${id === purple.id ? 'shards' : id} x${count} ${states()}`;
  });
  expect(days).toEqual([
    '1001 x1000 cllllll',
    '1002 x200 cclllll',
    'shards x10 cccllll',
    '1001 x20000 cccclll',
    '1002 x500 cccccll',
    '1002 x600 ccccccl',
    '1002 x1000 ccccccc',
    '1001 x1000 cllllll',
  ]);
  await expectSaveEqualsMemory();
});

test('a tap on the day claims it and clears the red point; a tap on another day only explains it', async () => {
  await openHall();
  const [gold, diamonds] = wallet();
  expect(hasDot('UI_Signin_btn')).toBe(true);
  await press('UI_Signin_btn');
  await wait(0.5);
  expect([texts(cardOf(1))[0], texts(cardOf(2))[0]]).toEqual(['领取', '第2天']);
  await tap(iconOf(2));
  await wait(0.2);
  expect([seen('item_littleRule') !== null, wallet()]).toEqual([true, [gold, diamonds]]);
  // The explanation has to be closed first, so that the next tap reaches the icon of day 1.
  await tapBackdrop();

  await tap(iconOf(1));
  await wait(0.2);
  expect([overHall(), wallet()]).toEqual([
    ['UI_Signin', 'UI_GetItems'],
    [gold + 1000, diamonds],
  ]);
  expect([hasDot('UI_Signin_btn'), seen('signBtn')]).toEqual([false, null]);
});

test('each calendar day pays once, across reloads and date changes', async () => {
  await openHall();
  const paid: boolean[] = [];
  // Added up, the steps visit the days 0, 0, -1, 0, -1, -7, 0 and 1. Each pays on its first visit
  // only. Day 0 stays paid after visits to other days, so remembering just the last date wouldn't
  // be enough.
  for (const days of [0, 0, -1, 1, -1, -6, 7, 1]) {
    shiftDays(days);
    await reload();
    paid.push(signIn() !== null);
  }
  expect(paid).toEqual([true, false, true, false, false, true, false, true]);
});

test('the open screen offers the next day at midnight', async () => {
  await openHall();
  signIn();
  // Three seconds before the reset, with the day already claimed. The wait of four seconds crosses
  // it while the screen stays open.
  clock.setDate(HallMgr.hallDayResetData.nextResetTime - 3000);
  await press('UI_Signin_btn');
  expect(seen('signBtn')).toBeNull();
  await wait(4);
  expect([seen('signBtn') !== null, hasDot('UI_Signin_btn')]).toEqual([true, true]);
});

test('a hall left open overnight lights the red point again', async () => {
  await openHall();
  signIn();
  shiftDays(1);
  // Nothing is pressed or reopened, so the hall has to notice the new date by itself within this
  // time.
  await wait(1.1);
  expect(hasDot('UI_Signin_btn')).toBe(true);
});

test('a new weapon is announced before the reward, and an owned one gives five shards', async () => {
  const [owned, fresh] = [1, 10];
  // The first day gives both weapons at once. The save lists only the first as owned, starting
  // with 0 shards, so the 5 can come only from the sign-in.
  override(Excel.sevenday(1)!, { weaponid: [owned, fresh] });
  await openHall({ items: { [owned]: 0 } });
  await press('UI_Signin_btn');
  await press('signBtn');
  // The new weapon is unlocked without shards, and its announcement lies on top. The reward
  // appears once that has been closed.
  expect([
    overHall().at(-1),
    PlayerDataMgr.GetEquipDataById(fresh).isUnLock,
    held(owned),
    held(fresh),
  ]).toEqual(['UI_UnLockView', true, 5, 0]);
  await tapBackdrop();
  expect(overHall()).toEqual(['UI_Signin', 'UI_GetItems']);
});
