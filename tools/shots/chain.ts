/*
 * Builds a bare battle arena in place of the full stage: it draws a lane along the level's path,
 * sends one chain down it and deals four hits by hand. The chain has to be well along the path
 * before it is slowed and hit, and the short run at the end decides which moment of the damage
 * effects is captured.
 */
import { Graphics, JsonAsset, loadBundle, Node, Sprite, step, type Paint, type Point } from '@/engine';
import { HurtType } from '@/battle/Const_Game';
import { Arena } from '../../tests/battle/arena';
import type { Shot } from '../shot/shot';

/** A chain of the first level on its path: three segments are hit, and one is just dying. */
const chain: Shot = async () => {
  const arena = await Arena.open();
  const game = (await loadBundle('game'))!;
  const loading = game.load('pathConfig/level1', JsonAsset);
  await step();
  // The JSON maps keys to lists of points; only the first list is used, for both the lane and the
  // chain.
  const [path] = Object.values((await loading)!.json as Record<string, Point[]>);

  arena.root.addChild(new Node('floor')).addComponent(Sprite).path = 'game/res/bg/bg1';
  // Both strokes follow the same points. The widths of 100 and 88 leave a rim of (100 - 88) / 2 =
  // 6 on either side.
  const line = (paint: Paint) => ({ kind: 'path', points: path, closed: false, paint }) as const;
  arena.root.addChild(new Node('lane')).addComponent(Graphics).shapes = [
    line({ line: '#FFFFFF', width: 100, alpha: 0.22 }),
    line({ line: '#2C9A9E', width: 88, alpha: 0.36 }),
  ];

  const one = await arena.add({ bodies: 6, segments: 70, hp: 64, speed: 12, boxes: [1, 1, 2, 1, 3], path });
  await arena.run(9999, () => one.head!.moveIndex > 70);
  one.dragoninfo.bodyspeed = 1.6;
  arena.each = () => {
    one.head!.setAni('zou');
    one.head!.lockPlayer();
  };
  await arena.run(30);
  const hit = (segment: number, harm: number, kind: HurtType) => {
    // Every hit reuses the arena's one needle, so its harm and kind must be set before `onBeHit`
    // is called.
    Object.assign(arena.needle, { harm, kind });
    one.fenduanObject[segment].onBeHit(arena.needle.node);
  };
  // With 64 hit points, a harm of 80 kills this segment, while 20, 46 and 25 leave the others
  // alive.
  hit(3, 80, HurtType.normal);
  hit(0, 20, HurtType.normal);
  hit(1, 46, HurtType.critical);
  hit(5, 25, HurtType.burn);
  await arena.run(11);
};
export default chain;
