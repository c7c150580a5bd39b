import { instantiate, Node, Prefab, ShownBy, Size, type Point } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { Downloads } from '@/core/Downloads';
import { ResKeeper } from '@/core/ResKeeper';
import { Excel } from '@/excel';
import { DragonView } from '../chains/DragonView';
import { PlayerMode } from '../Const_Game';
import type { LevelRow } from '../contracts';
import { Item_tag } from '../items/Item_tag';
import { Logic_Game } from '../Logic_Game';
import { MultiCameraComponet } from '../MultiCameraComponet';
import { sceneryOf } from '../scenery';
import { BattleFloor } from './BattleFloor';
import { BattleWall } from './BattleWall';
import type { GoalZone } from './GoalZone';

type Paths = readonly (readonly Point[])[];

/** The goal must show around the nurse or patient on it, without covering the neighbouring lanes. */
function goalRadius({ dragontagres, dragonmode }: LevelRow): number {
  if (dragontagres) return 68;
  return dragonmode === PlayerMode.moves ? 140 : 108;
}

/** Builds a level's floor, walls and chains, and places the patient if the level has one. */
export class BattleField extends ResKeeper {
  static readonly parts = {
    dragonContent: Node,
    spr: Node,
    wall: Node,
    dragonHpNode: Node,
    itemtag: Item_tag,
  };
  declare readonly dragonContent: Node;
  declare readonly spr: Node;
  declare readonly wall: Node;
  declare readonly dragonHpNode: Node;
  declare readonly itemtag: Item_tag;

  /** Null until the floor is laid. */
  goal: GoalZone | null = null;
  /** Whether the chains enter through burrows below the top wall instead of arches in it. */
  hasBurrows = false;

  override onLoad(): void {
    this.getComponent(ShownBy)!.camera = MultiCameraComponet.gameCamera;
  }

  /**
   * Resolves to true once all chains are ready; false if one failed to load or the battle was closed
   * meanwhile.
   */
  async build(level: LevelRow): Promise<boolean> {
    const scenery = sceneryOf(level, Logic_Game.levelNanDu);
    const [paths, chain, floor, wall] = await Promise.all([
      Logic_Game.getLevelPathData(),
      this.load('prefabs/dragon/chain'),
      ...scenery.map((path) => this.load(path)),
    ]);
    if (!this.isValid || !paths || !chain) return false;
    this.placePatient(level, paths);
    // The battle can do without a floor or walls that failed to load.
    const burrows = wall ? this.buildWalls(wall, level, paths).burrows : [];
    this.hasBurrows = burrows.length > 0;
    if (floor) this.layFloor(floor, level, paths, burrows);
    const built = await Promise.all(paths.map((path, i) => this.createDragon(chain, level, path, i)));
    return this.isValid && built.every(Boolean);
  }

  /** Loads a prefab with its textures, so that nothing pops in after the loading overlay opens. */
  private async load(path: string): Promise<Prefab | null> {
    const prefab = await this._loadRes(BundleNames.Game, path, Prefab);
    if (prefab) await Downloads.requireImages(prefab, { canCancel: true });
    return prefab;
  }

  private placePatient({ dragontagres }: LevelRow, paths: Paths): void {
    const { node } = this.itemtag;
    node.position = paths[0].at(-1)!;
    node.active = dragontagres !== 0;
  }

  private layFloor(prefab: Prefab, level: LevelRow, paths: Paths, burrows: readonly Point[]): void {
    const floor = this.spr.addChild(instantiate(prefab)).getComponent(BattleFloor)!;
    // Without a patient, the chains go on from the end of their paths to where the player starts.
    const routes = level.dragontagres
      ? paths
      : paths.map((path) => [...path, Logic_Game.gamePlayer!.node.position]);
    floor.lay(routes, burrows, level.LevelScale);
    floor.goal.mark(routes[0].at(-1)!, goalRadius(level));
    this.goal = floor.goal;
  }

  private buildWalls(prefab: Prefab, { dragonmode, LevelScale }: LevelRow, paths: Paths): BattleWall {
    const walls = this.wall.addChild(instantiate(prefab)).getComponent(BattleWall)!;
    walls.surround(paths, LevelScale, dragonmode !== PlayerMode.moves);
    walls.enclose(this.dragonHpNode.getComponent(Size)!);
    return walls;
  }

  private async createDragon(
    prefab: Prefab,
    level: LevelRow,
    path: readonly Point[],
    index: number,
  ): Promise<boolean> {
    const row = Excel.dragoninfo(level.dragonId[index]);
    if (!row) return false;
    const chain = this.dragonContent.addChild(instantiate(prefab)).getComponent(DragonView)!;
    Logic_Game.dragonView.push(chain);
    await chain.init(level, row, path, index);
    return !chain.isstop;
  }
}
