/* Several accounts on one device, and players who are logged out. */
import { describe, expect, test } from 'vitest';
import { PropId } from '@/core/Const_Common';
import { Account } from './rounds/Account';
import { copyOf } from './startApp';
import {
  HOUR,
  PACK,
  account,
  earn,
  gold,
  goods,
  open,
  pass,
  phone,
  players,
  tablet,
  useDevices,
} from './phoneAndTablet';

/**
 * Copies kept for other accounts have keys that end with this one, which is why the last test
 * searches by suffix.
 */
const ITEMS = 'playerData-release-global';

useDevices();

test('each account finds its own save on a device where another one has played', async () => {
  const other = new Account('guest', players[1]);
  await open(tablet);
  // With uploads refused, the 1000 coins exist only in the tablet's own storage.
  tablet.network = 'refused';
  await earn(tablet, 1000);
  tablet.logIn(other);
  tablet.network = 'up';
  await open(tablet);
  for (let i = 0; i < 50; i++) await earn(tablet, 1);
  await tablet.play(5);
  // The guest's 900 coins plus the 50 just earned, with nothing from the first account.
  expect(gold(tablet)).toBe(950);
  tablet.logIn(account);
  await open(tablet);
  // 5000 from the archive and the 1000 that were never uploaded: the other account's session must
  // not have replaced them.
  expect(gold(tablet)).toBe(6000);
  tablet.logIn(other);
  await open(tablet);
  expect(gold(tablet)).toBe(950);
});

test('an account without an archive goes on with a copy, and the save of the earlier account stays as it was', async () => {
  // The text `null` is how these tests express that an account has no archive.
  const other = new Account('new', { ...players[1], archive: 'null' });
  await open(tablet);
  tablet.logIn(other);
  await open(tablet);
  // The new account began with a copy of the 5000 coins, so it has 1000 left while the first
  // account must still have all of them.
  tablet.app!.PlayerDataMgr.UsePropById(PropId.金币, 4000);
  await tablet.play(5);
  for (const [one, expected] of [
    [account, 5000],
    [other, 1000],
  ] as const) {
    tablet.logIn(one);
    await open(tablet);
    expect(gold(tablet)).toBe(expected);
  }
});

describe('a player who is logged out', () => {
  // Killing the app makes the next `open` a fresh start, so calling this twice in a row tests what
  // a restart without login finds.
  const logOut = async () => {
    phone.kill();
    phone.network = 'loggedOut';
    await open(phone);
  };
  const logIn = async () => {
    phone.kill();
    phone.network = 'up';
    await open(phone);
  };

  test('goes on with the last save, and keeps what is new in it after the next login', async () => {
    await open(phone);
    // The second round starts from a save that has already been through a login, so gains must
    // neither be lost nor counted twice.
    for (let i = 1; i <= 2; i++) {
      await logOut();
      await earn(phone, 1000);
      phone.buy(PACK);
      phone.app!.HallMgr.addLevel(3 + i);
      await phone.play(5);
      await logOut();
      expect(gold(phone)).toBe(5000 + 1000 * i);
      await logIn();
    }
    await phone.play(5);
    await open(tablet);
    // After two rounds: 5000 + 2 × 1000 coins, two packs of 250 diamonds each, and level 5. The
    // tablet can have these only from the uploaded archive.
    for (const device of [phone, tablet])
      expect([gold(device), goods(device).diamonds, device.app!.HallMgr.getMaxLevel()!.levelId]).toEqual([
        7000, 500, 5,
      ]);
  });

  test('goes on with the last save even if another player was logged out before', async () => {
    const other = new Account('guest', players[1]);
    await open(phone);
    await logOut();
    await earn(phone, 1000);
    phone.logIn(other);
    await logIn();
    await logOut();
    await earn(phone, 50);
    // The guest's 900 plus 50; the 1000 coins earned under the first account stay out of it.
    expect(gold(phone)).toBe(950);
    for (const [one, expected] of [
      [account, 6000],
      [other, 950],
    ] as const) {
      phone.logIn(one);
      await logIn();
      expect(gold(phone)).toBe(expected);
    }
  });

  test('is not ahead of another device without having played', async () => {
    await open(phone);
    // Three starts without any gain must not make the phone's save look newer than the coin earned
    // on the tablet.
    for (let i = 0; i < 3; i++) await logOut();
    await open(tablet);
    await earn(tablet, 1);
    await tablet.play(5);
    await logIn();
    expect(gold(phone)).toBe(5001);
  });

  test('replaces no archive if the login comes back while the game is open', async () => {
    await open(phone);
    await logOut();
    await open(tablet);
    // Takes the tablet to 5900, which is uploaded before the phone's login returns.
    for (let i = 0; i < 9; i++) await earn(tablet, 100);
    await tablet.hide();
    phone.network = 'up';
    const { ports } = phone.app!;
    const { isPlaying } = ports;
    const { archive } = account;
    // Pretends that a battle is running, during which the app may not restart. The phone has to
    // hold back its older save and leave the archive as it is.
    ports.isPlaying = () => true;
    await earn(phone, 1);
    await phone.play(5);
    // Two starts so far: the first `open` and the one in `logOut`.
    expect([phone.starts, account.archive === archive]).toEqual([2, true]);
    ports.isPlaying = isPlaying;
    await earn(phone, 1);
    await phone.play(5);
    // Once play is over, the next save leads to a third start with the tablet's 5900 coins; the
    // two earned on the phone are dropped.
    expect([gold(phone), phone.starts]).toEqual([5900, 3]);
  });

  // The pairs are coins and diamonds, first after the login and then after logging out again.
  // After 48 hours the logged-out save stays separate and comes back with its 400 coins. After one
  // hour only its 250 diamonds move into the account's save, which is then used in both states.
  test.each([
    ['a save from before the login, if it is more than a day old', 48, [5000, 0], [400, 250]],
    ["the account's save, if the other was only begun on the way to the login", 1, [5000, 250], [5000, 250]],
  ])('goes on with %s', async (_, hours, expected, expectedLater) => {
    const found = () => [gold(phone), goods(phone).diamonds];
    await logOut();
    await earn(phone, 400);
    phone.buy(PACK);
    await phone.play(30);
    pass(hours * HOUR);
    await logIn();
    expect(found()).toEqual(expected);
    await logOut();
    expect(found()).toEqual(expectedLater);
  });
});

test.each(['starts the app again', 'returns to it'])(
  'two accounts that both begin on one device keep apart, whether the second %s',
  async (how) => {
    const other = new Account('new', { ...players[1], archive: 'null' });
    account.archive = 'null';
    await open(tablet);
    await earn(tablet, 1000);
    // Read from the game instead of written out, since the second account's expected balance is
    // derived from it.
    const earned = gold(tablet);
    await tablet.hide();
    // Changing only the account leaves the hidden app running, so the switch has to be noticed on
    // return.
    if (how === 'returns to it') tablet.account = other;
    else tablet.logIn(other);
    await open(tablet);
    tablet.app!.PlayerDataMgr.UsePropById(PropId.金币, 400);
    await tablet.play(5);
    // The tablet, and then a device on which neither has played.
    for (const device of [tablet, phone])
      for (const [one, expected] of [
        [account, earned],
        [other, earned - 400],
      ] as const) {
        // The phone has no local save of either account, so there the balances prove that the
        // archives are separate too.
        device.logIn(one);
        await open(device);
        expect(gold(device)).toBe(expected);
      }
  },
);

test('the first release that keeps accounts apart also does so with the save that it finds', async () => {
  const other = new Account('guest', players[1]);
  tablet.disk = copyOf(players[1].disk);
  // Without these keys nothing on the disk tells which account the save belongs to.
  for (const key of ['archive-release-saves', 'save-release-copy']) tablet.disk.removeItem(key);
  // The raised version count makes the found save look far ahead, so a comparison of versions
  // alone would give it to the wrong account.
  const offline = tablet.disk.getItem(ITEMS)!.replace(/"versionCount":\d+/, '"versionCount":5000');
  tablet.disk.setItem(ITEMS, offline.replace(':900', ':950'));
  await open(tablet);
  // The first account gets its archive and not the 950 found on the disk, which are kept for the
  // guest.
  expect(gold(tablet)).toBe(5000);
  tablet.logIn(other);
  await open(tablet);
  expect(gold(tablet)).toBe(950);
});

test('a host that takes uploads but keeps no archive causes neither restarts nor copies', async () => {
  account.archive = 'null';
  // The upload succeeds but the archive stays `null`, so what was sent can never be read back.
  account.store = () => {};
  for (let i = 1; i <= 3; i++) {
    await open(phone);
    await earn(phone, 100);
    await phone.hide();
    await open(phone);
    // The number of starts grows only through `kill`; hiding and reopening must not add one,
    // although the archive never matches the save.
    expect([gold(phone), phone.starts]).toEqual([100 * i, i]);
    phone.kill();
  }
  const keys = Array.from({ length: phone.disk.length }, (_, i) => phone.disk.key(i)!);
  // Only the plain key may remain, so no copy was made for an account.
  expect(keys.filter((key) => key.endsWith(ITEMS))).toEqual([ITEMS]);
});
