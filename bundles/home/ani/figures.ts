import { failSpine, reviveAni, titleAnimation, winSpine, zhanliUpSpine } from '../../kit/banners';
import { boss } from '../../kit/dragon';
import { skeletons, under } from '../../kit/figures';
import { numbered, skinOf } from '../../kit/skins';
import { alive, box, hall, skull } from './hall';

/**
 * The skeletons that this bundle's prefabs use: `has(Skeleton, { data: figures.hero, autoplay: 'daiji' })`.
 */
export const figures = skeletons('home', {
  ...hall,
  winSpine,
  failSpine,
  reviveAni,
  titleAnimation,
  zhanliUpSpine,
});

/** The difficulties' skulls: hell, hard, normal. */
export const skulls = skeletons('home', {
  3104: () => skull('FF5468'),
  3105: () => skull('D954FF'),
  3106: () => skull('71F158'),
});

/** The shop's normal and fine chest. */
export const shopBoxes = skeletons('home', {
  baoxiang_1: () => box('blue:heart', 'FFE36B', '3E9BFF'),
  baoxiang_2: () => box('gold:star', 'FFC31F', 'A259FF'),
});

/* Skeletons that the tables name and the code loads by path. */
const bosses = numbered('boss_', (i) => () => {
  const { skin, worn } = skinOf(i);
  return boss(skin, worn);
});

export default {
  ...under('ani/', figures),
  ...under('ani/hallBossAni/', skeletons('home', bosses)),
  ...under('ani/openBoxAnimation/', shopBoxes),
  ...under('ani/nanDuSpine/', skulls),
  ...under(
    'res/fighting/hallSpineIcon/',
    skeletons('home', {
      icon_1: () => alive('moneyBag'), // growth fund
      icon_2: () => alive('monthCards'), // month cards
      icon_3: () => alive('gift'), // first-purchase gift
      icon_4: () => alive('pass'), // battle pass
    }),
  ),
};
