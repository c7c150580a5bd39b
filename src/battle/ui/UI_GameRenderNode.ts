import { Node, Opacity, pauseAll, Prefab } from '@/engine';
import { NodePoolMgr } from '@/core/NodePoolMgr';
import { ResKeeper } from '@/core/ResKeeper';
import { withParts } from '@/ui/withParts';
import { BaseBullet } from '../bullets/BaseBullet';
import type { BulletLayer, RenderView } from '../contracts';
import { Logic_Game } from '../Logic_Game';

/**
 * The layers for a battle's short-lived nodes. Nodes of one kind are grouped so that they batch into one draw
 * call.
 */
export class UI_GameRenderNode
  extends withParts(ResKeeper, {
    /** Each bullet layer has two children: one for sprites and one for skeletons. */
    bulletNode: Node,
    bulletBottomNode: Node,
    dragonHpNode: Node,
    hurtNode: Node,
    effectNode: Node,
    otherNode: Node,
    trailNode: Node,
  })
  implements RenderView
{
  /** Set by the prefab: the prefabs to register pools for. */
  items: readonly Prefab[] = [];

  /** Scratch lists, reused to avoid allocations. */
  private readonly list: Node[] = [];
  private readonly bullets: Node[] = [];
  private paused = false;

  override onLoad(): void {
    for (const item of this.items) NodePoolMgr.register(item.root.name, item, 1);
  }

  showNumbers(shown: boolean): void {
    for (const layer of [this.dragonHpNode, this.hurtNode]) {
      (layer.getComponent(Opacity) ?? layer.addComponent(Opacity)).opacity = shown ? 255 : 0;
    }
  }

  /**
   * Freezes weapons, bullets and effects under a popup, so that they don't expire while the battle is paused.
   */
  setPaused(paused: boolean): void {
    if (paused === this.paused) return;
    this.paused = paused;
    for (const layer of [this.bulletNode, this.bulletBottomNode, this.effectNode]) pauseAll(layer, paused);
    for (const { node } of Logic_Game.gamePlayer!.instanceMap.values()) pauseAll(node, paused);
  }

  // --- adding nodes

  addBullet(bullet: Node, animated = false, layer: BulletLayer = 1): void {
    const both = layer === 1 ? this.bulletNode : this.bulletBottomNode;
    this.setRenderNode(bullet, both.children[animated ? 1 : 0]);
  }

  removeBulletLayout(bullet: Node, animated = false, layer: BulletLayer = 1): void {
    this.addBullet(bullet, animated, layer);
  }

  addEffect(effect: Node): void {
    this.setRenderNode(effect, this.effectNode);
  }

  addTrail(trail: Node): void {
    this.setRenderNode(trail, this.trailNode);
  }

  addOhterNode(node: Node, index = 0): void {
    this.setRenderNode(node, this.otherNode, index);
  }

  addHp(label: Node): void {
    this.dragonHpNode.addChild(label);
  }

  addHurt(label: Node): void {
    this.hurtNode.addChild(label);
  }

  /** Adds the node to the group for its name, and moves that group to sibling `index` in the layer. */
  private setRenderNode(node: Node, layer: Node, index = 0): void {
    const name = `${node.name}_nodes`;
    const group = layer.getChildByName(name) ?? layer.addChild(new Node(name));
    if (layer.children[index] !== group) group.siblingIndex = index;
    group.addChild(node);
  }

  // --- per-frame update

  /** Nodes added during a pass are first updated in the next frame. */
  override onUpdate(dt: number): void {
    for (const one of this.getAllBulletNodes()) if (one.parent) one.getComponent(BaseBullet)?.onUpdate(dt);
    step(this.inGroups(this.effectNode), dt);
    step(this.inGroups(this.otherNode), dt);
    step(this.inGroups(this.trailNode), dt);
    step(this.dragonHpNode.children, dt);
  }

  /** A snapshot of the nodes in a layer's groups. The next call reuses the array. */
  private inGroups(layer: Node): readonly Node[] {
    this.list.length = gather(layer, this.list, 0);
    return this.list;
  }

  /** Like `inGroups`, for all bullet layers. */
  private getAllBulletNodes(): readonly Node[] {
    const { bullets } = this;
    let count = 0;
    for (const layer of this.bulletNode.children) count = gather(layer, bullets, count);
    for (const layer of this.bulletBottomNode.children) count = gather(layer, bullets, count);
    bullets.length = count;
    return bullets;
  }

  // --- clean-up

  cleanRenderNode(): void {
    putBack(this.dragonHpNode.children);
    this.clean();
  }

  cleanAllGame(): void {
    this.clean();
    Logic_Game.gamePlayer?.resetAllSkillCd();
  }

  private clean(): void {
    for (const bullet of [...this.getAllBulletNodes()]) bullet.getComponent(BaseBullet)?.isCleanBullet();
    for (const layer of [this.effectNode, this.otherNode, this.trailNode]) putBack(this.inGroups(layer));
  }
}

/**
 * Overwrites `list` starting at `from` and returns the end index. Emptying the array first would release its
 * capacity.
 */
function gather(layer: Node, list: Node[], from: number): number {
  let at = from;
  for (const group of layer.children) for (const one of group.children) list[at++] = one;
  return at;
}

/** Skips nodes that were returned to their pool during the pass. */
function step(nodes: readonly Node[], dt: number): void {
  // An iterator would allocate for every node here, because the arrays differ in their internal kind.
  for (let i = 0; i < nodes.length; i++) if (nodes[i].parent) nodes[i].getComponent(ResKeeper)?.onUpdate(dt);
}

function putBack(nodes: readonly Node[]): void {
  for (const one of [...nodes]) NodePoolMgr.put(one.name, one);
}
