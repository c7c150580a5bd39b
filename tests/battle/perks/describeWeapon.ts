/*
 * Registers the common tests of one weapon: it must kill a chain alone, request only declared
 * assets, return what it takes from the pools, and change its reports as each perk promises. The
 * perk list is read when `describeWeapon` is called, since the test cases are generated from it.
 * Perk tests compare a run that has only the prerequisites with one that adds the perk, and keep
 * the former in a map for reuse. Around every test, spies on the log turn any warning or error
 * into a failure.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { LogMgr } from '@/core/LogMgr';
import { Excel } from '@/excel';
import { AudioMgr } from '@/ui/AudioMgr';
import { BuffType } from '@/battle/Const_Game';
import { BulletFactory } from '@/battle/factories/BulletFactory';
import { EffectFactory } from '@/battle/factories/EffectFactory';
import { Logic_BuffControl } from '@/battle/Logic_BuffControl';
import { suppliesOf } from '@/battle/skills';
import { watchPools } from '../pools';
import { Range, type RangeOptions } from '../range';
import type { Report } from '../report';
import { PROMISES, ROLE, type Promises } from './promises';

export interface WeaponOptions {
  /** Expected perk effects by buff type. They extend or override `PROMISES`. */
  promises?: Promises;
  /** Perks that another test covers. */
  without?: readonly number[];
  /** Overrides the default chain, for example with one that moves, is nearer or has chests. */
  chain?: Omit<RangeOptions, 'weapon' | 'perks' | 'role'>;
  /** Prefabs that the weapon keeps for the whole battle. */
  keeps?: readonly string[];
  /** How long the weapon is observed. */
  seconds?: number;
}

/** Everything a weapon has fired ends within this many updates. */
const AFTERMATH = 60 * 60;

/** Defines the tests that every weapon and each of its perks must pass. */
export function describeWeapon(weapon: number, options: WeaponOptions = {}): void {
  const { without = [], chain, keeps = [], seconds = 30 } = options;
  const words = Logic_BuffControl.getMyAllWords(weapon).filter(({ id }) => !without.includes(id));
  const all = words.map(({ id }) => id);
  // The chain options are spread first, so they can't replace the weapon, the role or the perks.
  const watch = (perks: readonly number[]) => Range.watch(seconds, { ...chain, weapon, role: ROLE, perks });
  const watched = new Map<string, Report>();

  describe(`weapon ${weapon}`, () => {
    beforeEach(() => {
      // A spy without an implementation still calls the original, so messages are logged as usual.
      vi.spyOn(LogMgr, 'warn');
      vi.spyOn(LogMgr, 'error');
    });
    afterEach(() => {
      // The calls are collected before the spies are restored, and checked only afterwards, so a
      // failed check can't leave spies behind for the next test.
      const complaints = [LogMgr.warn, LogMgr.error].flatMap((one) => vi.mocked(one).mock.calls);
      vi.restoreAllMocks();
      expect(complaints).toEqual([]);
    });

    test('kills a chain alone, and sooner with its perks', async ({ annotate }) => {
      // Neither the chain options nor `ROLE` apply to these two fights, so they differ only in the
      // perks.
      const plain = await (await Range.open({ weapon })).fight();
      const perked = await (await Range.open({ weapon, perks: all })).fight();
      await annotate(`${plain.toFixed(1)} s, with its perks ${perked.toFixed(1)} s`);
      expect(plain).toBeLessThan(Infinity);
      if (all.length > 0) expect(perked).toBeLessThan(plain);
    });

    test('declares the assets it needs and leaks nothing', async () => {
      // The huge HP and the zero speed are defaults that the chain options may override, as they
      // are spread later.
      const range = await Range.open({ hp: 1e9, speed: 0, ...chain, weapon, role: ROLE, perks: all });
      const out = watchPools();
      const spies = {
        bullets: vi.spyOn(BulletFactory, 'getBullet'),
        effects: vi.spyOn(EffectFactory, 'getEffect'),
        sounds: vi.spyOn(AudioMgr, 'playEffect'),
      };
      await range.run(seconds * 60);
      // A function, because `out` keeps changing during the aftermath. Names in `keeps` are left
      // out, but those objects still count in `out.size` and so prevent an early end.
      const strays = () => [...out].map(({ name }) => name).filter((name) => !keeps.includes(name));
      await range.arena.run(AFTERMATH, () => out.size === 0);

      const announced = suppliesOf(weapon);
      for (const kind of ['bullets', 'effects', 'sounds'] as const) {
        const used = new Set(spies[kind].mock.calls.map(([what]) => what));
        // Checks one direction only: everything used must be announced, but an announced asset may
        // stay unused in this run.
        expect(announced[kind], kind).toEqual(expect.arrayContaining([...used]));
      }
      expect(strays(), 'out of their pools').toEqual([]);
      // By now no slot may still have its cooldown stopped, except those whose bullet stays for
      // the whole battle.
      expect(
        range.weapon.skillbullets.filter(
          ({ stopCd, bulletId }) => stopCd && !keeps.includes(Excel.dragonbullet(bulletId)!.attackres),
        ),
        'frozen slots',
      ).toEqual([]);
      expect(
        range.chain.fenduanObject.flatMap((one) => [...one.abnormalType.keys()]),
        'statuses',
      ).toEqual([]);
    });

    test.each(words)('$id $citiaobiaoti: $citiaomiaoshu', async ({ id, citiaoshuzhitype, citiaoshowif }) => {
      // Perks with the same prerequisites share one baseline. Including the prerequisites in it
      // means that the difference comes from the tested perk alone.
      const before = watched.get(citiaoshowif.join()) ?? (await watch(citiaoshowif));
      watched.set(citiaoshowif.join(), before);
      const now = await watch([...citiaoshowif, id]);
      for (const buff of citiaoshuzhitype.map((one) => Excel.dragonbuff(one)!)) {
        const kind: BuffType = buff.valuetype;
        // The weapon's own promise wins over the general one. A buff type with neither is an
        // error, so a new type can't pass unmeasured.
        const promised = options.promises?.[kind] ?? PROMISES[kind];
        if (!promised)
          throw new Error(`tests/battle/perks/promises.ts doesn't say what ${BuffType[kind]} must change`);
        const [found, expected, by = 1e-3] = promised(now, before, buff);
        // The deviation is relative: 1.19 for an expected 1.2 is 0.8 percent off, too much for the
        // default of 0.1 percent. A NaN from an empty report fails the comparison as well.
        const off = Math.abs(found / expected - 1);
        expect(off, `${BuffType[kind]} gives ${found} for ${expected}`).toBeLessThanOrEqual(by);
      }
    });
  });
}
