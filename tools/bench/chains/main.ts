/*
 * Grows the chains to full length, then drives chains, layers, hits and engine by hand, with a
 * clock mark between them. Each round's differences go into one list per part, from which the
 * median and the 99th percentile are printed. The last line prints chain lengths and the count of
 * hurt nodes, which shows how full the scene was.
 */
import { BoxCollider, Node, step, update, world } from '@/engine';
import { Arena } from '../../../tests/battle/arena';

/** Five chains of 420 pieces on winding paths, all of them hit again and again while 300 bullets fly about. */
const arena = await Arena.open();
for (let i = 0; i < 5; i++) {
  // Each `k` gives a vertical piece 120 long, on alternating sides: from 1300 to 1180 at the left,
  // then from 1120 to 1000 at the right. Each further chain lies 30 lower.
  const path = Array.from({ length: 11 }, (_, k) => [
    { x: k % 2 ? 330 : -330, y: 1300 - k * 180 - i * 30 },
    { x: k % 2 ? 330 : -330, y: 1180 - k * 180 - i * 30 },
  ]).flat();
  path.push({ x: 20000, y: -2000 });
  await arena.add({ segments: 70, bodies: 6, hp: 1e6, speed: 8, path });
}
const chains = arena.chains;
// 70 segments of 6 bodies make the 420. The chains come in at speed 8 and are slowed for the
// measurement.
await arena.run(5000, () => chains.every((chain) => chain.addBody > 420));
for (const chain of chains) chain.dragoninfo.bodyspeed = 1;
const bullets = Array.from({ length: 300 }, (_, i) => {
  const bullet = world.addChild(new Node('bullet'));
  const box = bullet.addComponent(BoxCollider);
  box.setSize(20, 40);
  box.group = 'bullet';
  bullet.setPosition((i * 37) % 750, (i * 91) % 1334);
  return bullet;
});
const times = {
  chains: [] as number[],
  layers: [] as number[],
  hits: [] as number[],
  engine: [] as number[],
  all: [] as number[],
};
for (let i = 0; i < 3000; i++) {
  const marks = [performance.now()];
  for (const chain of chains) chain.onUpdate(1 / 60);
  marks.push(performance.now());
  arena.layers.onUpdate(1 / 60);
  for (const bullet of bullets) bullet.y = (bullet.y + 20) % 1334;
  marks.push(performance.now());
  // Chains 0 and 1 take four of the 17 hits, the others three. In round 10, `k` = 4 hits segment
  // (70 + 12) % 70 = 12 of chain 4.
  for (let k = 0; k < 17; k++) chains[k % 5].fenduanObject[(i * 7 + k * 3) % 70].onBeHit(arena.needle.node);
  marks.push(performance.now());
  update();
  marks.push(performance.now());
  // The first 500 rounds only warm up the code, which leaves 2500 samples.
  if (i >= 500) {
    times.chains.push(marks[1] - marks[0]);
    times.layers.push(marks[2] - marks[1]);
    times.hits.push(marks[3] - marks[2]);
    times.engine.push(marks[4] - marks[3]);
    times.all.push(marks[4] - marks[0]);
  }
  if (i % 50 === 0) await step();
}
for (const [name, list] of Object.entries(times)) {
  list.sort((a, b) => a - b);
  console.log(
    name.padEnd(8),
    'median',
    list[list.length >> 1].toFixed(3),
    '99%',
    list[Math.floor(list.length * 0.99)].toFixed(3),
  );
}
console.log(
  chains.map((c) => c.dragonChain.length),
  arena.layers.hurtNode.children.length,
);
