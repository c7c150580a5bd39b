/* The pooled prefabs. */
import {
  Animation,
  BoxCollider,
  CircleCollider,
  ClipData,
  has,
  node,
  Prefab,
  prefab,
  Skeleton,
  type ComponentSpec,
  type Moves,
  type SkeletonData,
} from '@/engine';
import { AmmoBall } from '@/side/sub0/board/AmmoBall';
import { Ammo } from '@/side/sub0/lane/Ammo';
import { DamageLab } from '@/side/sub0/lane/DamageLab';
import { Monster } from '@/side/sub0/lane/Monster';
import { Skill0 } from '@/side/sub0/skills/Skill0';
import { Skill1 } from '@/side/sub0/skills/Skill1';
import { Skill4 } from '@/side/sub0/skills/Skill4';
import { Skill2, Skill3 } from '@/side/sub0/skills/tickingSkills';
import { crowdFigure, effectPrefab, numberLabel, pooled, unitBar } from '../kit/side';
import { picture } from '../kit/ui';
import { effects, figures, monsters } from './ani/figures';
import { MONSTER_LOOKS, MONSTER_SIZE } from './ani/looks';
import { REACH } from './ani/skills';

const attackCircle = (radius: number) => has(CircleCollider, { group: 'bounceAttack', radius });
/**
 * The offset of half the width puts the box's near edge on the node's origin, so it reaches
 * forwards only: a width of 300 covers x from 0 to 300.
 */
const attackBox = (width: number, height: number) =>
  has(BoxCollider, { group: 'bounceAttack', width, height, offsetX: width / 2 });

/**
 * The collider sits on the skeleton's own node and not on the prefab's root, so it follows the
 * drawing when that node is moved or turned.
 */
const striking = (name: string, data: SkeletonData, collider: ComponentSpec) =>
  node(name, {}, has(Skeleton, { data }), collider);

/**
 * The fade follows from the length: full opacity until 60 % of it, then down to 0 at the end, so a
 * clip of 0.6 starts to fade at 0.36. As o comes after the spread, it replaces an o given in
 * moves. The clip moves a node named 'pop', which the damageLab prefab has to contain.
 */
const numberClip = (title: string, len: number, moves: Moves) =>
  new ClipData(title, { len, keys: { pop: { ...moves, o: [len * 0.6, 1, len, 0] } } });

/**
 * The plain number grows from 0.6 to 1. The double one overshoots to 1.6, settles at 1.25 and
 * climbs 60 instead of 46.
 */
const NUMBER_CLIPS = [
  numberClip('damage', 0.6, { y: '0 0, out .6 46', s: '0 .6, out .1 1' }),
  numberClip('doubleDamage', 0.8, { y: '0 0, out .8 60', s: '0 .6, out .1 1.6, .25 1.25' }),
];

/**
 * A monster starts with opacity 0 and stays unseen until that is raised. Its circle is 80 % as
 * wide as its square, from a radius of 0.4 of the size. The last line makes one prefab for each
 * entry of effects, named by its key.
 */
export default pooled([
  prefab(
    'monster',
    { w: MONSTER_SIZE, h: MONSTER_SIZE, opacity: 0 },
    has(CircleCollider, { group: 'bounceMonster', radius: MONSTER_SIZE * 0.4 }),
    has(Monster, {
      spArr: Object.values(monsters),
      deathEffects: MONSTER_LOOKS.map(({ skin }) => `death_${skin}`),
    }),
    crowdFigure('sp', monsters.monster1),
  ),
  new Prefab(unitBar('hpNode', 'enemy', { scale: 0.8 })),
  prefab('ammo', {}, attackCircle(10), has(Ammo), picture('pill', 'sub0/res/bullet', { y: -20 })),
  prefab(
    'ammoBall',
    {},
    has(AmmoBall),
    picture('bubble', 'sub0/res/ammoBall'),
    numberLabel('labCount', 19, 30, {}, { outline: '#9A4300' }),
  ),
  prefab(
    'damageLab',
    {},
    has(DamageLab),
    has(Animation, { clips: NUMBER_CLIPS }),
    node('pop', {}, numberLabel('label', 32, 230, {}, { outline: '#D92B55' })),
  ),
  prefab(
    'Skill0',
    {},
    has(Skill0),
    striking('daoSpine', figures.blade, attackBox(REACH.blade, REACH.blade * 1.2)),
    striking('ammoSpine', figures.cut, attackCircle(REACH.cut)),
  ),
  prefab('Skill1', {}, has(Skill1)),
  effectPrefab('bolt', figures.bolt),
  prefab(
    'Skill2',
    {},
    has(Skill2),
    striking('dianSpine', figures.laser, attackBox(REACH.beam.length, REACH.beam.width)),
  ),
  prefab('Skill3', {}, has(Skill3), striking('dianSpine', figures.swab, attackCircle(REACH.swab))),
  prefab('Skill4', {}, has(Skill4), striking('dianSpine', figures.hair, attackCircle(REACH.hair))),
  ...Object.entries(effects).map(([name, data]) => effectPrefab(name, data)),
]);
