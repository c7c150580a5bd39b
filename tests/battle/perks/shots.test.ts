import { BuffType as T } from '@/battle/Const_Game';
import { describeWeapon } from './describeWeapon';
import { atLeast, blowsOf, meanOf } from './promises';

describeWeapon(1);
describeWeapon(13, {
  promises: {
    // The box hits nothing itself: its needles do.
    [T.获得一个新攻击]: (now, before) => atLeast(blowsOf(now, 23).length / blowsOf(before, 23).length, 1.2),
    [T.子弹弹射效果]: (now, before) =>
      atLeast(meanOf(now, ({ way }) => way) / meanOf(before, ({ way }) => way), 1.3),
  },
});
