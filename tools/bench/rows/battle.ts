import { BoxCollider, Node, update, world } from '@/engine';
import { Arena } from '../../../tests/battle/arena';
import type { Row } from '../row';
import { timing } from '../timing';

const CHAINS = 5;
const SEGMENTS = 70;
const BODIES = 6;
const BULLETS = 300;
/** A thousand a second. */
const HITS = 17;

/** Each chain on a winding way of its own, long enough for a whole measure. */
const pathOf = (chain: number) => [
  ...Array.from({ length: 22 }, (_, i) => ({
    x: (i + 1) % 4 < 2 ? -330 : 330,
    y: 1300 - Math.ceil(i / 2) * 150 - chain * 30,
  })),
  { x: 20_000, y: -2000 },
];

/** An update of a full battle: chains that have come in, bullets among them, and hits all over. */
export async function fullBattle(): Promise<() => void> {
  const arena = await Arena.open();
  const { chains, needle } = arena;
  for (let i = 0; i < CHAINS; i++) {
    await arena.add({ segments: SEGMENTS, bodies: BODIES, hp: 1e9, speed: 8, path: pathOf(i) });
  }
  await arena.run(5000, () => chains.every(({ addBody, bodylen }) => addBody > bodylen));
  for (const { dragoninfo } of chains) dragoninfo.bodyspeed = 1;
  const bullets = Array.from({ length: BULLETS }, (_, i) => {
    const bullet = world.addChild(new Node('bullet'));
    const box = bullet.addComponent(BoxCollider);
    box.setSize(20, 40);
    box.group = 'bullet';
    bullet.setPosition((i * 37) % 750, (i * 91) % 1334);
    return bullet;
  });
  let tick = 0;
  return () => {
    tick++;
    for (const chain of chains) chain.onUpdate(1 / 60);
    arena.layers.onUpdate(1 / 60);
    for (const bullet of bullets) bullet.y = (bullet.y + 20) % 1334;
    for (let i = 0; i < HITS; i++) {
      chains[i % CHAINS].fenduanObject[(tick * 7 + i * 3) % SEGMENTS].onBeHit(needle.node);
    }
    update();
  };
}

export default {
  title: `a battle: ${CHAINS} chains of ${SEGMENTS * BODIES} bodies, ${BULLETS} bullets, ${HITS * 60} hits a second`,
  async measure() {
    const { median, p99 } = timing(await fullBattle());
    world.destroyAllChildren();
    return [
      { what: 'an update', value: median, unit: 'ms', most: 2 },
      { what: 'at the 99th percentile', value: p99, unit: 'ms', most: 5 },
    ];
  },
} satisfies Row;
