/*
 * Times engine updates and skeleton poses under growing load, and prints the median and 99th
 * percentile in microseconds. The update cases share one world and their nodes stay in it, so each
 * figure includes the load added before it and the order matters. The last cases pose rigs
 * directly, without the scene.
 */
import { Node, Skeleton, world, update } from '@/engine';
import game from '../bundles/game/ani/figures';
import { figures } from '../bundles/game/ani/figures';
function time(name: string, f: () => void, n = 1000) {
  // Unmeasured calls first, so that compilation and cold caches do not distort the samples.
  for (let i = 0; i < 300; i++) f();
  const t: number[] = [];
  for (let i = 0; i < n; i++) {
    const s = performance.now();
    f();
    t.push(performance.now() - s);
  }
  // Sorting makes an index a percentile: with 1000 samples, t[500] is the median and t[990] the
  // p99.
  t.sort((a, b) => a - b);
  console.log(
    name.padEnd(50),
    (t[n >> 1] * 1000).toFixed(1),
    'us median',
    (t[Math.floor(n * 0.99)] * 1000).toFixed(1),
    'us p99',
  );
}
const layer = world.addChild(new Node('layer'));
time('empty update', () => update());
const bodies: Skeleton[] = [];
for (let i = 0; i < 2100; i++) {
  const s = layer.addChild(new Node('body')).addComponent(Skeleton);
  s.data = (game as any)['ani/body/st_01'];
  s.behind = i * 0.05;
  s.setAnimation('daiji');
  bodies.push(s);
}
time('update with 2100 unwatched bodies', () => update());
/**
 * Collects results from the timed code and is printed at the end, so that the pose reads have a
 * visible use and cannot be dropped as dead code.
 */
let sum = 0;
time('update + 2100 shared poses', () => {
  update();
  for (const b of bodies) sum += b.pose!.stamp;
});
const bullets: Skeleton[] = [];
for (let i = 0; i < 300; i++) {
  const s = layer.addChild(new Node('b')).addComponent(Skeleton);
  s.data = figures.bullet_jiujin;
  s.onComplete = () => {
    sum++;
  };
  s.setAnimation('animation');
  bullets.push(s);
}
time('+ 300 bullets with listeners', () => update());
time('+ 300 own poses', () => {
  update();
  for (const b of bullets) sum += b.pose!.stamp;
});
for (const [n, d, a] of [
  ['head', (game as any)['ani/head/bd_06'], 'daiji'],
  ['hero', figures.hero, 'daiji'],
  ['maxguci', figures.bullet_maxguci, 'animation'],
  ['winSpine', figures.winSpine, 'idle1'],
] as const) {
  const rig = d.rig;
  const an = rig.animation(a);
  const p = rig.newPose();
  // Runs on across calls and wraps at the animation's length, so the samples cover different
  // moments of it. A printed figure stands for 100 poses.
  let t = 0;
  time('pose x100 ' + n + ' ' + rig.size, () => {
    for (let i = 0; i < 100; i++) {
      t = (t + 0.016) % an.length;
      rig.pose(an, t, true, p);
    }
  });
}
console.log(sum > 0);
