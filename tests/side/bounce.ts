/* Helpers for the tests of the bounce-ball battle. */
import { vi } from 'vitest';
import { point, type Node } from '@/engine';
import { Excel } from '@/excel';
import { Wall } from '@/side/sub0/board/Wall';
import { Game0 } from '@/side/sub0/Game0';
import { Game0Data } from '@/side/sub0/Game0Data';
import { Round } from '../../tools/side/Round';
import { tap } from '../finger';
import { steps } from '../time';

/** Rows of "bounceWall". */
export const WALL = { ammo: 11, attack: 2, skill: 21, split: 24 };
/** Rows of "bounceBuff". */
export const BUFF = { attack10: 10, burst: 26 };
export const SKILL = { scalpel: 27, lightning: 28, laser: 29, swab: 30, hair: 31 };

/** Without `hasWaves`, the only monsters are those that the test spawns. */
export async function begin({ hasWaves = false } = {}) {
  if (!hasWaves) vi.spyOn(Game0Data, 'monsterData').mockReturnValue([{ ...wave(), num: 0, time: 1e6 }]);
  const round = await Round.begin({ game: 'bounce', seed: 1, idle: true });
  const game = round.root.getComponent(Game0)!;
  const { battle, ctrl } = game;
  const { ball, mapRect } = ctrl;
  const walls = () => mapRect.mapParent.getComponentsInChildren(Wall);
  /** A monster at an offset from the player. */
  const spawn = (x: number, hp = 1000, y = 0) => {
    const monster = battle.createMonster({ ...wave(), hp });
    monster.node.worldPosition = point(battle.player.node.world.x + x, battle.player.node.world.y + y);
    return monster;
  };
  const launch = (x: number, y: number) => tap(point(ball.node.world.x + x, ball.node.world.y + y));
  /** Launches the ball and holds it still, so that `touch` can place it. Returns a wall loaded with that row. */
  const holdBall = async (row: number, hp = Excel.bounceWall(row)!.hp) => {
    await launch(0, 100);
    ball.enabled = false;
    const wall = walls()[1];
    wall.loadData({ ...Excel.bounceWall(row)!, hp });
    return wall;
  };
  /** Takes two updates. */
  const touch = async (piece: Node) => {
    const rest = ball.node.position;
    ball.node.worldPosition = piece.worldPosition;
    await steps(1);
    ball.node.position = rest;
    await steps(1);
  };
  return { round, game, battle, player: battle.player, ball, mapRect, walls, spawn, launch, holdBall, touch };
}

export const wave = () => Excel.bounceMonster(1)!;
