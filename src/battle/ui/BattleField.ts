import { instantiate, Node, Prefab, RADIANS, ShownBy, type Point } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { Downloads } from '@/core/Downloads';
import { ResKeeper } from '@/core/ResKeeper';
import { Excel } from '@/excel';
import { withParts } from '@/ui/withParts';
import { DragonView } from '../chains/DragonView';
import { PlayerMode } from '../Const_Game';
import type { LevelRow } from '../contracts';
import { Item_tag } from '../items/Item_tag';
import { Logic_Game } from '../Logic_Game';
import { MultiCameraComponet } from '../MultiCameraComponet';
import { sceneryOf } from '../scenery';
import { BattleFloor } from './BattleFloor';
import { BattleWall } from './BattleWall';
import { entranceOf, type Burrow, type Entrance } from './entrances';
import { Foreground } from './Foreground';
import type { GoalZone } from './GoalZone';

type Paths = readonly (readonly Point[])[];

/**
 * The goal's radius and how far it lies below the end of the path. It must show around the pad of the nurse or patient,
 * without covering the neighbouring lanes.
 */
function goalSize({ dragontagres, dragonmode }: LevelRow): [radius: number, drop: number] {
  if (dragontagres) return [80, 40];
  return dragonmode === PlayerMode.moves ? [152, 0] : [112, 49];
}

/** The distance that a chain crawls out of sight in a burrow, and in the part of a pipe that is on the screen. */
const BURROW_DEPTH = 40;
const PIPE_DEPTH = 52;

/** Builds a level's floor, wall and chains, and places the patient if the level has one. */
export class BattleField extends withParts(ResKeeper, {
  dragonContent: Node,
  spr: Node,
  wall: Node,
  dragonHpNode: Node,
  pipes: Node,
  itemtag: Item_tag,
}) {
  /** Null until the floor is laid. */
  goal: GoalZone | null = null;
  /** Whether a chain enters through an arch in the wall, beside the HUD. */
  hasArch = false;
  private drawRoutes: (() => void) | null = null;

  override onLoad(): void {
    this.getComponent(ShownBy)!.camera = MultiCameraComponet.gameCamera;
  }

  override onResize(): void {
    this.drawRoutes?.();
  }

  /**
   * Resolves to true once all chains are ready; false if one failed to load or the battle was closed
   * meanwhile.
   */
  async build(level: LevelRow): Promise<boolean> {
    const [floorPath, wallPath] = sceneryOf(level, Logic_Game.levelNanDu);
    const [paths, chain, floor, wall, pipe] = await Promise.all([
      Logic_Game.getLevelPathData(),
      this.load('prefabs/dragon/chain'),
      this.load(floorPath),
      this.load(wallPath),
      // Only where the player stands in the centre do chains come from all sides.
      level.dragonmode === PlayerMode.moves ? null : this.load('prefabs/bg/pipe'),
    ]);
    if (!this.isValid || !paths || !chain) return false;
    this.placePatient(level, paths);
    const entrances = paths.map((path) => entranceOf(path, level.LevelScale));
    // The battle can do without a floor, wall or pipes that failed to load.
    const top = wall && this.buildWall(wall, level, entrances);
    const burrows = top?.burrows ?? [];
    this.hasArch = top?.hasArches ?? false;
    if (floor) this.layFloor(floor, level, paths, burrows);
    if (pipe) this.layPipes(pipe, entrances);
    const built = await Promise.all(paths.map((path, i) => this.createDragon(chain, level, path, i)));
    if (!this.isValid || !built.every((one) => one !== null)) return false;
    const wallDepth = burrows.length > 0 ? BURROW_DEPTH : 0;
    const entering = entrances.map((entrance, i) => ({
      chain: built[i],
      entrance,
      depth: entrance.isInWall ? wallDepth : PIPE_DEPTH,
    }));
    const foreground = this.wall.addComponent(Foreground);
    foreground.watch(entering, level.LevelScale);
    foreground.watchNumbers(this.dragonHpNode, top?.openingHeight ?? 0);
    return true;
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

  private layFloor(prefab: Prefab, level: LevelRow, paths: Paths, burrows: readonly Burrow[]): void {
    const floor = this.spr.addChild(instantiate(prefab)).getComponent(BattleFloor)!;
    this.drawRoutes = () => {
      // Without a patient, the chains go on from the end of their paths to where the player starts.
      const routes = level.dragontagres ? paths : paths.map((path) => [...path, Logic_Game.gamePlayer!.home]);
      floor.lay(routes, burrows, level.LevelScale);
      floor.goal.mark(routes[0].at(-1)!, ...goalSize(level));
    };
    this.drawRoutes();
    this.goal = floor.goal;
  }

  private buildWall(prefab: Prefab, { LevelScale }: LevelRow, entrances: readonly Entrance[]): BattleWall {
    const wall = this.wall.addChild(instantiate(prefab)).getComponent(BattleWall)!;
    wall.open(entrances, LevelScale);
    return wall;
  }

  /** Chains that don't come through the wall crawl out of pipes. */
  private layPipes(prefab: Prefab, entrances: readonly Entrance[]): void {
    for (const { isInWall, at, inwards } of entrances) {
      if (isInWall) continue;
      const pipe = this.pipes.addChild(instantiate(prefab));
      pipe.position = at;
      // Mirrored instead of turned round, so that the light always comes from above.
      const side = inwards.x > 0.5 ? 1 : -1;
      pipe.scaleX = side;
      pipe.angle = Math.atan2(side * inwards.y, side * inwards.x) / RADIANS;
    }
  }

  private async createDragon(
    prefab: Prefab,
    level: LevelRow,
    path: readonly Point[],
    index: number,
  ): Promise<DragonView | null> {
    const row = Excel.dragoninfo(level.dragonId[index]);
    if (!row) return null;
    const chain = this.dragonContent.addChild(instantiate(prefab)).getComponent(DragonView)!;
    Logic_Game.dragonView.push(chain);
    await chain.init(level, row, path, index);
    return chain.isstop ? null : chain;
  }
}
