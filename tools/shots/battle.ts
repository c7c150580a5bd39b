import {
  Digits,
  has,
  instantiate,
  loadBundle,
  node,
  openScene,
  prefab,
  Skeleton,
  SkeletonData,
  Sprite,
  tween,
  type Bundle,
  type DigitStyle,
} from '@/engine';
import type { Shot } from '../shot/shot';

/** The way of the chain, from the tunnel to the hero, as an SVG path over the screen. */
const WAY =
  'M104-60V168C104 232 160 250 224 244C330 232 424 196 520 208C628 222 690 280 650 352C612 420 500 390 396 390C270 390 158 358 104 434C56 508 128 574 232 566C352 558 442 518 548 538C650 558 690 638 640 702C596 756 500 730 404 724C296 718 180 698 124 770';
const SPACING = 40;
const SEGMENT = 6;

const way = document.createElementNS('http://www.w3.org/2000/svg', 'path');
way.setAttribute('d', WAY);

/** A place on the way, in the scene's space, and the direction there. */
function along(distance: number): { x: number; y: number; angle: number } {
  const at = way.getPointAtLength(distance);
  const ahead = way.getPointAtLength(distance + 1);
  const angle = (-Math.atan2(ahead.y - at.y, ahead.x - at.x) * 180) / Math.PI;
  return { x: at.x - 375, y: 667 - at.y, angle };
}

const number = (string: string, style: DigitStyle, x: number, y: number, scale = 1, angle = 0) =>
  node('number', { x, y, scale, angle }, has(Digits, { string, style }));

function chain(game: Bundle) {
  const end = way.getTotalLength();
  const figure = (path: string) => game.peek(path, SkeletonData)!;
  const count = Math.floor(end / SPACING);
  const bodies = Array.from({ length: count }, (_, i) => {
    const [tone, first] = [Math.floor(i / SEGMENT) % 2, i % SEGMENT === 0];
    const data = figure(`ani/body/${tone ? 'dark/' : ''}${first ? 'band/' : ''}st_05`);
    const place = along(end - 66 - i * SPACING);
    return node(
      'body',
      { ...place, scale: data.rig.nodeScale },
      has(Skeleton, { data, behind: i * 0.05, autoplay: 'daiji' }),
    );
  });
  const numbers = Array.from({ length: Math.floor(count / SEGMENT) }, (_, i) => {
    const { x, y } = along(end - 66 - (i + 0.5) * SEGMENT * SPACING);
    return number(String([64, 180, 240, 320, 410, 520, 650, 800, 960, 1150, 1380][i]), 'hp', x, y);
  });
  const head = figure('ani/head/bd_05');
  const face = has(Skeleton, { data: head, autoplay: 'daiji' });
  const front = node('head', { ...along(end), angle: 0, scale: head.rig.nodeScale }, face);
  return [...bodies.reverse(), front, ...numbers];
}

function bullets(game: Bundle) {
  const data = game.peek('ani/bullet_aixin', SkeletonData)!;
  const place = (i: number) => ({ x: (i % 3) * 33 - 33, y: -560 + Math.floor(i / 3) * 110 });
  return Array.from({ length: 6 }, (_, i) =>
    node(
      'bullet',
      { ...place(i), angle: 90, scale: data.rig.nodeScale },
      has(Skeleton, { data, autoplay: 'animation' }),
    ),
  );
}

/** A battle in full swing, put together by hand. */
const battle: Shot = async ({ skip }) => {
  const game = (await loadBundle('game'))!;
  const hero = game.peek('ani/hero', SkeletonData)!;
  const scene = openScene(
    instantiate(
      prefab(
        'battle',
        {},
        node('floor', {}, has(Sprite, { path: 'game/res/bg/bg1' })),
        ...chain(game),
        number('46', 'critical', 90, 10, 0.6),
        number('20', 'damage', -75, 0, 0.6, 7),
        number('25', 'burn', 200, 20, 0.6, -4),
        ...bullets(game),
        node('pad', { y: -580 }, has(Sprite, { path: 'game/res/player/pad' })),
        node(
          'hero',
          { y: -600, scale: hero.rig.nodeScale },
          has(Skeleton, { data: hero, autoplay: 'daiji' }),
        ),
      ),
    ),
  );
  for (const bullet of scene.children.filter(({ name }) => name === 'bullet')) {
    tween(bullet).by(10, { y: 12_500 }).start();
  }
  await skip(0.2);
};
export default battle;
