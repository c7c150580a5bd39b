import { UI_GamePlayer } from '@/battle/ui/UI_GamePlayer';
import { has, node, part, Skeleton, Sprite, type NodeSpec, type Place } from '@/engine';
import { figures } from './ani/figures';

/** What he takes up at the lower edge, and how near he may come to the sides; the pad reaches farther. */
const ROOM = { w: 190, h: 132 };

const picture = (name: string, path: string, place: Place): NodeSpec =>
  node(name, place, has(Sprite, { path: `game/res/player/${path}` }));

const hero = figures.hero.rig;

/** A tank with nitrogen beside the hero, hidden until its weapon shows it. */
const tank = (name: string, x: number): NodeSpec =>
  node(
    name,
    { x, scale: figures.jiguangpao.rig.nodeScale, active: false, rare: true },
    has(Skeleton, { data: figures.jiguangpao, sockets: { kou: part('muzzle') } }),
    node('muzzle', {}),
  );

/** The hero with his pad and what shows where he aims, and his tanks, in one space with him. */
export const player = (): NodeSpec[] => [
  tank('jiguangpao', -320),
  tank('jiguangpao-001', 320),
  node(
    'gamePlayer',
    ROOM,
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
    picture('pad', 'pad', { y: -4 }),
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
