import { Collider, Component, Node, point, Skeleton, Sprite, type Point } from '@/engine';
import { sizeOf } from '@/side/MiNiGameCommon/nodes';
import { clamp } from '@/side/MiNiGameCommon/vectors';
import { withParts } from '@/ui/withParts';
import type { Steerable } from './Game44Joystick';
import { knifeRotate } from './knifeRotate';
import { MiNiGameMgr44 as mgr } from './MiNiGameMgr44';

/** Pixels per second. */
const SPEED = 250;
/** The courier keeps this far from the bottom edge of the table area. */
const BOTTOM_MARGIN = 50;
const ORBIT_RADIUS = 85;
/** This many evenly spaced spatulas hit; any others are only for show. */
const HITTING_SPATULAS = 4;
/** Seconds between the appearance of two new spatulas. */
const SPATULA_STAGGER = 0.025;

/** The player's character. She walks the restaurant floor, with spatulas circling her. */
export class Game44Courier
  extends withParts(Component, {
    playerSp: Skeleton,
    /** The floor. Its top edge bounds the courier. */
    mapNode: Node,
    /** The packing tables. The other three edges of this node bound the courier. */
    tableNode: Node,
    leftWall: Node,
    rightWall: Node,
    knifeNode: Node,
  })
  implements Steerable
{
  /** A wall clears the component that points at it, until the finger moves again. */
  private direction = point();
  /** The direction in the current update. A table blocks only this, so the courier walks on once it breaks. */
  private readonly step = point();

  setOff(): void {
    this.playerSp.setAnimation('zou', true);
  }

  steer(direction: Point): void {
    this.direction = direction;
    this.playerSp.node.scaleX = direction.x < 0 ? 1 : -1;
  }

  rest(): void {
    this.direction = point();
    this.playerSp.setAnimation('daiji', true);
  }

  walk(dt: number): void {
    const { direction, step, node, mapNode, tableNode } = this;
    if (direction.x === 0 && direction.y === 0) return;
    this.stopAt(this.leftWall, direction);
    this.stopAt(this.rightWall, direction);
    Object.assign(step, direction);
    for (const table of tableNode.children) this.stopAt(table, step);
    const { width, height } = sizeOf(node);
    const tables = sizeOf(tableNode);
    const maxX = tableNode.x + (tables.width - width) / 2;
    const minY = tableNode.y - (tables.height - height) / 2 + BOTTOM_MARGIN;
    const maxY = mapNode.y + (sizeOf(mapNode).height - height) / 2;
    node.setPosition(
      clamp(node.x + step.x * SPEED * dt, -maxX, maxX),
      clamp(node.y + step.y * SPEED * dt, minY, maxY),
    );
  }

  /** Replaces the spatulas with those of the current packing level. */
  addKnife(): void {
    const { shop, gameData } = mgr.Instance;
    const { weaponnumber: count, weaponImg } = shop.curPackData;
    mgr.recycleChildren(this.knifeNode);
    for (let i = 0; i < count; i++) {
      const knife = mgr.spawn('knife', this.knifeNode);
      mgr.loadIcon(knife.getComponentInChildren(Sprite)!, weaponImg);
      knife.getComponent(Collider)!.enabled = i % (count / HITTING_SPATULAS) === 0;
      knife.getComponent(knifeRotate)!.setData({
        target: this.node,
        angle: (i * 360) / count,
        radius: ORBIT_RADIUS,
        timePerRound: gameData.Attackspeed,
        delay: i * SPATULA_STAGGER,
      });
    }
  }

  /** Sets the seconds per revolution of the present spatulas. */
  changeKnife(seconds = 2): void {
    for (const knife of this.knifeNode.getComponentsInChildren(knifeRotate)) knife.timePerRound = seconds;
  }

  /** Blocks walking towards a touched obstacle, on each axis along which the courier is in line with it. */
  private stopAt(obstacle: Node, direction: Point): void {
    if (!obstacle.active) return;
    const box = sizeOf(obstacle).worldBounds;
    if (!box.intersects(sizeOf(this.node).worldBounds)) return;
    const dx = obstacle.world.x - this.node.world.x;
    const dy = obstacle.world.y - this.node.world.y;
    if (Math.abs(dy) < box.height / 2 && dx * direction.x > 0) direction.x = 0;
    if (Math.abs(dx) < box.width / 2 && dy * direction.y > 0) direction.y = 0;
  }
}
