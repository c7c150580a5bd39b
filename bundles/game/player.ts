import { UI_GamePlayer } from '@/battle/ui/UI_GamePlayer';
import { has, node, part, Skeleton, Sprite, type NodeSpec, type Place } from '@/engine';
import { figures } from './ani/figures';

/** The nurse's size, which sets her distance from the screen edges. The pad is wider. */
const SIZE = { w: 190, h: 132 };

const picture = (name: string, path: string, place: Place): NodeSpec =>
  node(name, place, has(Sprite, { path: `game/res/player/${path}` }));

const hero = figures.hero.rig;

/** A nitrogen tank beside the nurse, hidden until its weapon is taken. */
const tank = (name: string, x: number): NodeSpec =>
  node(
    name,
    { x, scale: figures.jiguangpao.rig.nodeScale, active: false, rare: true },
    has(Skeleton, { data: figures.jiguangpao, sockets: { kou: part('muzzle') } }),
    node('muzzle', {}),
  );

/** The nurse's pad lies under the chains, so that it never hides an approaching head. */
export const pad = picture('pad', 'pad', {});

/** The tanks, and the nurse with her aiming aids. They are siblings and share one coordinate space. */
export const player = (): NodeSpec[] => [
  tank('jiguangpao', -320),
  tank('jiguangpao-001', 320),
  node(
    'gamePlayer',
    SIZE,
    has(UI_GamePlayer, {
      playerAni: part('hero', Skeleton),
      turret: figures.heroTurret,
      chongji1: part('jiguangpao', Skeleton),
      chongji2: part('jiguangpao-001', Skeleton),
    }),
    node(
      'lineNode',
      {},
      ...Array.from({ length: 7 }, (_, i) =>
        picture('dot', 'dot', { y: 300 + i * 44, scale: 0.7, opacity: 170 - i * 22 }),
      ),
    ),
    node('jiantou', {}, picture('arrow', 'arrow', { x: 172, angle: -90, scale: 0.55 })),
    node(
      'pointNode',
      { scale: 0 },
      ...Array.from({ length: 3 }, (_, i) => picture('dot', 'dot', { x: 220 + i * 32 })),
    ),
    picture('zhunxinNode', 'crosshair', {}),
    node(
      'hero',
      { scale: hero.nodeScale },
      has(Skeleton, { data: figures.hero, autoplay: 'daiji', sockets: { kou: part('sendNode') } }),
      node('sendNode', {}),
    ),
  ),
];
