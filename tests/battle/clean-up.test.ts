/*
 * Fills a running battle with the bullets of a fixed set of weapons and checks two ways of
 * clearing them. A clean-up within the battle must empty the field and let the weapons fire again,
 * while leaving must keep the expected bullets out of the battle that follows. Both tests reach
 * their starting state through the same helper, and a watch set up around each test must have
 * collected no problems.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Excel } from '@/excel';
import { BaseBullet } from '@/battle/bullets/BaseBullet';
import { SHOWS } from '@/battle/bullets/ultimates/shows';
import { Logic_BuffControl } from '@/battle/Logic_BuffControl';
import { Logic_Game } from '@/battle/Logic_Game';
import { Watch } from '../../tools/battle/Watch';
import { until, wait } from '../time';
import { openBattle } from './screen';

/** Weapons with ultimates, and weapons whose bullets occupy their slots for a long time. */
const WEAPONS = [3, 4, 6, 7, 8, 15, 21, 22, 23, 24, 25, 27];
const EXPECTED = [...Object.keys(SHOWS), 'bullet_rotiondao', 'bullet_lunpan'];

let watch: Watch;
beforeEach(() => void (watch = new Watch()));
// The expectation comes last because it throws on failure, which would leave the watch running and
// the mocks in place for the next test.
afterEach(() => {
  watch.stop();
  vi.restoreAllMocks();
  expect([...watch.problems]).toEqual([]);
});

const onField = () =>
  Logic_Game.renderView!.node.getComponentsInChildren(BaseBullet).map(({ node }) => node.name);

/** Runs a real battle until all these weapons have bullets on the field. */
async function spectacle(): Promise<void> {
  await openBattle(1, { power: 1e-4 });
  await until(() => Logic_Game.isScopeBody(1000));
  Logic_BuffControl.addSkillIds(WEAPONS.map((id) => Excel.dragonskill(id)!));
  Logic_BuffControl.addWords(WEAPONS.flatMap((id) => Logic_BuffControl.getMyAllWords(id)));
  await wait(1);
  expect(onField()).toEqual(expect.arrayContaining(EXPECTED));
}

test('the clean-up before a revive removes every ultimate, and all fire again at once', async () => {
  await spectacle();
  Logic_Game.renderView!.cleanAllGame();
  expect(onField()).toEqual([]);
  await wait(0.5);
  expect(onField()).toEqual(expect.arrayContaining(EXPECTED));
});

test('leaving a battle during ultimates leaves nothing for the next battle', async () => {
  await spectacle();
  Logic_Game.backHome(true);
  await wait(6);
  expect(onField().filter((name) => EXPECTED.includes(name))).toEqual([]);
});
