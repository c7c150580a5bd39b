/*
 * Times the engine's update while a crowd of bullets flies through zigzagging chains of bodies,
 * with bare nodes and colliders in place of battle code. The nodes are created once and then only
 * moved, and a listener counts the contacts that begin.
 */
import { BoxCollider, contactGroups, Node, update, world } from '@/engine';
import type { Row } from '../row';
import { timing } from '../timing';

/**
 * Adds the two group names to the engine's interface, so that `new Node(group)` and `box.group`
 * accept them.
 */
declare module '@/engine/contacts/groups' {
  interface ContactGroups {
    target: true;
    shot: true;
  }
}

const BODIES = 5 * 420;
const BULLETS = 300;

function crowd(count: number, group: 'target' | 'shot', width: number, height: number): Node[] {
  return Array.from({ length: count }, () => {
    const node = world.addChild(new Node(group));
    const box = node.addComponent(BoxCollider);
    box.setSize(width, height);
    box.group = group;
    return node;
  });
}

export default {
  title: `contacts of ${BODIES} bodies with ${BULLETS} bullets`,
  measure() {
    contactGroups.meet('target', 'shot');
    const bodies = crowd(BODIES, 'target', 44, 44);
    const bullets = crowd(BULLETS, 'shot', 20, 40);
    let begun = 0;
    for (const bullet of bullets) bullet.getComponent(BoxCollider)!.on('begin', () => begun++);

    let time = 0;
    /** Overlapping chains zigzag down the screen; bullets fly up through all of them. */
    const move = () => {
      time++;
      // Five bodies share each step of 40, one per chain. At distance 750 the line is 1 and
      // `along` is 50, so x is 25 + 650 = 675 and the body heads back to the left. The chains lie
      // 33 apart but the boxes are 44 high, hence the overlap.
      bodies.forEach((body, i) => {
        const distance = Math.floor(i / 5) * 40 + time;
        const line = Math.floor(distance / 700);
        const along = distance % 700;
        body.setPosition(25 + (line % 2 ? 700 - along : along), 1300 - line * 50 - (i % 5) * 33);
        body.angle = line % 2 ? 180 : 0;
      });
      bullets.forEach((bullet, i) => {
        bullet.setPosition((i * 37) % 750, (i * 91 + time * 16) % 1334);
        bullet.angle = i;
      });
    };
    // The moves are passed as `before`, apart from the `update` that is being timed.
    const { median, p99 } = timing(update, { before: move });
    // Without contacts the timing would describe an idle crowd, so the row fails.
    if (begun === 0) throw new Error('No contact was reported.');
    // `world` is shared by the rows that run in this process, so the crowd must not stay in it.
    world.destroyAllChildren();
    return [
      { what: 'an update', value: median, unit: 'ref', most: 0.5 },
      { what: 'at the 99th percentile', value: p99, unit: 'ref' },
    ];
  },
} satisfies Row;
