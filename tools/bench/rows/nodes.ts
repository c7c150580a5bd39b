/*
 * Times three scene graph jobs apart from each other: moving nodes and reading their world
 * positions, finding components, and attaching and detaching pooled nodes. All nodes are created
 * before the timed functions run, so that creation is not part of any figure. The first two jobs
 * share the bodies in `layer`, and the third uses a pool of its own.
 */
import { Component, has, instantiate, Node, node, prefab, Size, Sprite, world } from '@/engine';
import type { Row } from '../row';
import { timing } from '../timing';

const BODIES = 5 * 420;
const BULLETS = 300;

/**
 * The nodes carry the subclass `Body`, so looking up `Piece` has to match by base class. The empty
 * hooks give the engine something to call when a node is attached or detached.
 */
class Piece extends Component {
  override onEnable(): void {}
  override onDisable(): void {}
}
class Body extends Piece {}

const piece = prefab('piece', { w: 40, h: 40 }, has(Body), node('skin', {}, has(Sprite)));

/** The scene graph's share of a full battle: moving nodes, component lookups and pooling. */
export default {
  title: `${BODIES} bodies and ${BULLETS} pooled bullets in the scene`,
  measure() {
    const layer = world.addChild(new Node('layer'));
    const bodies = Array.from({ length: BODIES }, () => layer.addChild(instantiate(piece)));
    const shots = world.addChild(new Node('shots'));
    const pool = Array.from({ length: BULLETS }, () => instantiate(piece));
    let round = 0;
    let sum = 0;
    const move = timing(() => {
      round++;
      // `round` shifts x each time, so that no move is a repeat: body 3 stands at 5 in round 2.
      // The positions are read in a second loop, after all bodies have moved.
      for (let i = 0; i < BODIES; i++) bodies[i].setPosition(i + round, i);
      for (const body of bodies) sum += body.world.x;
    });
    const find = timing(() => {
      for (const body of bodies) sum += body.getComponent(Size)!.width + (body.getComponent(Piece) ? 1 : 0);
    });
    const attach = timing(() => {
      for (const bullet of pool) shots.addChild(bullet);
      // Detaching leaves the bullets alive, so the next round attaches the same ones again.
      for (const bullet of pool) bullet.removeFromParent();
    });
    // Besides checking the positions, this uses `sum`, so the reads above have a result that
    // matters.
    if (Number.isNaN(sum)) throw new Error('A position is NaN.');
    layer.destroy();
    shots.destroy();
    return [
      {
        what: 'to move the bodies and read their world positions',
        value: move.median,
        unit: 'ref',
        most: 0.5,
      },
      { what: 'to find two components of each', value: find.median, unit: 'ref', most: 0.5 },
      { what: 'to attach and detach the bullets', value: attach.median, unit: 'ref', most: 0.5 },
    ];
  },
} satisfies Row;
