/*
 * Fires area weapons in a whole battle, opened with almost no power so that the chain survives as
 * a target. Skills and words go in through `Logic_BuffControl`, and `wait` then lets the weapons
 * act. One test checks where two beams begin; the other clears the field in mid-fire, checks that
 * it fills again, and goes home.
 */
import { expect, test } from 'vitest';
import { Excel } from '@/excel';
import { BaseBullet } from '@/battle/bullets/BaseBullet';
import { Bullet_ChongJiBo } from '@/battle/bullets/areas/Bullet_ChongJiBo';
import { Logic_BuffControl } from '@/battle/Logic_BuffControl';
import { Logic_Game } from '@/battle/Logic_Game';
import { until, wait } from '../time';
import { openBattle } from './screen';

/** So weak that no segment dies. */
const power = 1e-6;
/** The tower is the last weapon to get a target in range. */
const TOWER = 7;

test('each tank sends its beam from its own nozzle', async () => {
  const { screen } = await openBattle(1, { power });
  await wait(10);
  Logic_BuffControl.addSkillIds(Excel.dragonskill(26)!);
  Logic_BuffControl.addWords(Excel.dragonword(200)!);
  await wait(3);
  const { chongji1, chongji2 } = screen.gamePlayer;
  const beams = screen.node.getComponentsInChildren(Bullet_ChongJiBo);
  // A precision of -1 allows a difference below 5. The order counts too: the first beam must be
  // the one at `chongji1`.
  expect(beams.map(({ node }) => node.world.x)).toEqual(
    [chongji1, chongji2].map(({ node }) => expect.closeTo(node.world.x, -1)),
  );
  expect(beams[0].node.world.y).toBeGreaterThan(chongji1.node.world.y + 50);
});

test('clearing the field for a revive under full fire, then leaving, leaks nothing', async () => {
  const weapons = [4, 6, 7, 10, 11, 18, 22, 24, 25, 26];
  const { screen } = await openBattle(1, { power });
  Logic_BuffControl.addSkillIds(weapons.map((id) => Excel.dragonskill(id)!));
  const words = weapons.flatMap((id) => Logic_BuffControl.getMyAllWords(id));
  // Leaves out the perks whose damage is a share of the target's HP.
  Logic_BuffControl.addWords(words.filter(({ id }) => id !== 42 && id !== 69));
  const flying = () => screen.node.getComponentsInChildren(BaseBullet);
  await until(() => flying().some(({ bulletId }) => bulletId === TOWER));
  await wait(4);
  Logic_Game.renderView!.cleanAllGame();
  expect(flying()).toEqual([]);
  const statuses = Logic_Game.getAllFenDuan().flatMap((one) => [...one.abnormalType.keys()]);
  expect(statuses).toEqual([]);
  await wait(0.1);
  // All ten weapons must have a bullet out 0.1 s after the clearing, so none may still be waiting
  // out a cooldown from before.
  expect(new Set(flying().map(({ skill }) => skill.skillId))).toEqual(new Set(weapons));
  await wait(0.3);
  Logic_Game.backHome();
  await wait(3);
});
