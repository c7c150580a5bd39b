import {
  loadedBundle,
  Skeleton,
  SkeletonData,
  SoundClip,
  type Node,
  type Point,
  type Sprite,
} from '@/engine';
import { Downloads, fetchImages } from '@/core/Downloads';
import { NodePoolMgr } from '@/core/NodePoolMgr';
import { ResLoader } from '@/core/ResLoader';
import { AudioMgr } from '@/ui/AudioMgr';
import { EffectRank } from '@/ui/EffectGate';
import type { MiNiGameRoot } from './MiNiGameRoot';
import { playThen } from './nodes';

/**
 * One game's shared state, and access to its bundle's pools, sounds and images. Actors import this instead of the
 * root's class, which avoids import cycles. Declare it with its type, because the root's type refers back to it:
 * `export const MiNiGameMgr46: MiNiGameMgr<MiNiGame46> = new MiNiGameMgr('MiNiGame46')`.
 */
export class MiNiGameMgr<Root extends MiNiGameRoot = MiNiGameRoot> {
  /** The running game's root. Set before any of its actors loads. */
  declare Instance: Root;
  IsGameOver = false;
  /** The prefix of the game's pool names. */
  readonly PoolKey: string;

  private isPaused = false;

  constructor(readonly bundle: string) {
    this.PoolKey = `${bundle}_`;
  }

  /** Each actor tests this, because `update` runs on in a pause. Also true while a download blocks play. */
  get GamePause(): boolean {
    return this.isPaused || Downloads.isBlocking;
  }

  set GamePause(isPaused: boolean) {
    this.isPaused = isPaused;
  }

  /** Paused or over. */
  get isHalted(): boolean {
    return this.GamePause || this.IsGameOver;
  }

  /** Runs at every start. A subclass also resets its own flags here. */
  reset(root: Root): void {
    this.Instance = root;
    this.IsGameOver = false;
    this.isPaused = false;
  }

  /** Takes a node from the pool of that prefab and attaches it. Throws if the game has no such prefab. */
  spawn(prefabName: string, parent: Node, x = 0, y = 0): Node {
    const node = NodePoolMgr.get(this.PoolKey + prefabName);
    if (!node) throw new Error(`${this.bundle} has no pooled prefab "${prefabName}".`);
    node.setPosition(x, y);
    return parent.addChild(node);
  }

  /** Like `spawn`, at a world position. */
  spawnAt(prefabName: string, parent: Node, at: Readonly<Point>): Node {
    const { x, y } = parent.toLocal(at);
    return this.spawn(prefabName, parent, x, y);
  }

  /**
   * Returns a node to its pool, which stops all timers, tweens and animations below it. Never attach one pooled node
   * to another unless the parent recycles it first: it would miss its own return.
   */
  recycle(node: Node): void {
    NodePoolMgr.put(this.PoolKey + node.name, node);
  }

  /** Plays a pooled skeleton's "animation" once, and then recycles its node. */
  playAndRecycle(effect: Node, then?: () => void): void {
    playThen(effect.getComponent(Skeleton)!, 'animation', () => {
      this.recycle(effect);
      then?.();
    });
  }

  recycleChildren(layer: Node): void {
    for (const child of [...layer.children]) this.recycle(child);
  }

  /** The paths of all effects in the bundle. Music has "bgm" in its name. */
  effectPaths(): string[] {
    const paths = loadedBundle(this.bundle)!
      .list('sound', SoundClip)
      .map(({ path }) => path);
    return paths.filter((path) => !path.includes('bgm'));
  }

  /** Plays a shot or a hit. It is dropped if an effect of the same or a higher rank has just started. */
  playSound(name: string, rank = EffectRank.Rapid, onStarted?: (id: number) => void): void {
    AudioMgr.playEffect(`sound/${name}`, false, this.bundle, onStarted, rank);
  }

  /** Plays an effect that must always be heard, such as an upgrade or a boss's attack. */
  playCue(name: string, onStarted?: (id: number) => void): void {
    this.playSound(name, EffectRank.Announcement, onStarted);
  }

  stopEffect(id: number): void {
    AudioMgr.stopEffect(id);
  }

  /** Replaces the current music. Don't call `AudioMgr.stopMusic` first: a replay would then stay silent. */
  playMusic(name: string): void {
    AudioMgr.playMusic(`sound/${name}`, true, this.bundle);
  }

  /** If the image fails to load, the sprite keeps its old one. */
  loadIcon(sprite: Sprite, name: string): void {
    sprite.path = `${this.bundle}/res/icon/${name}`;
  }

  /** Downloads the images of "ani/" + name in the background, so that a later `loadSpine` shows at once. */
  async prefetchSpine(name: string): Promise<void> {
    const data = await ResLoader.loadRes(this.bundle, `ani/${name}`, SkeletonData);
    if (data) await fetchImages(data);
  }

  /** Swaps a skeleton's data for "ani/" + name and loops its idle animation. */
  async loadSpine(skeleton: Skeleton, name: string): Promise<void> {
    const data = await ResLoader.loadRes(this.bundle, `ani/${name}`, SkeletonData);
    if (!data || !skeleton.isValid) return;
    skeleton.data = data;
    skeleton.setAnimation('daiji', true);
  }
}
