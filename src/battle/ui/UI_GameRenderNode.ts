import { Node, Opacity, pauseAll, Prefab } from '@/engine';
import { NodePoolMgr } from '@/core/NodePoolMgr';
import { ResKeeper } from '@/core/ResKeeper';
import { BaseBullet } from '../bullets/BaseBullet';
import type { BulletLayer, RenderView } from '../contracts';
import { Logic_Game } from '../Logic_Game';

/** The layers of everything short-lived in a battle. Nodes of one kind lie together, so that they are drawn at once. */
export class UI_GameRenderNode extends ResKeeper implements RenderView {
  static readonly parts = {
    bulletNode: Node,
    bulletBottomNode: Node,
    dragonHpNode: Node,
    hurtNode: Node,
    effectNode: Node,
    otherNode: Node,
    trailNode: Node,
  };
  /** Both have a layer for pictures and one for figures. */
  declare readonly bulletNode: Node;
  declare readonly bulletBottomNode: Node;
  declare readonly dragonHpNode: Node;
  declare readonly hurtNode: Node;
  declare readonly effectNode: Node;
  declare readonly otherNode: Node;
  declare readonly trailNode: Node;

  /** Filled by the prefab: what this battle needs a pool of. */
  items: readonly Prefab[] = [];

  /** The nodes of the pass that runs. */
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

  /** Under a popup weapons, bullets and effects wait as they are: what played on would be over when the fight goes on. */
  setPaused(paused: boolean): void {
    if (paused === this.paused) return;
    this.paused = paused;
    for (const layer of [this.bulletNode, this.bulletBottomNode, this.effectNode]) pauseAll(layer, paused);
    for (const { node } of Logic_Game.gamePlayer!.instanceMap.values()) pauseAll(node, paused);
  }

  // --- coming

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

  /** Into the group of its kind, which comes to that place among the others. */
  private setRenderNode(node: Node, layer: Node, index = 0): void {
    const name = `${node.name}_nodes`;
    const group = layer.getChildByName(name) ?? layer.addChild(new Node(name));
    if (layer.children[index] !== group) group.siblingIndex = index;
    group.addChild(node);
  }

  // --- each update

  /** Whoever comes during a pass has to wait for the next update. */
  override onUpdate(dt: number): void {
    for (const one of this.getAllBulletNodes()) if (one.parent) one.getComponent(BaseBullet)?.onUpdate(dt);
    step(this.inGroups(this.effectNode), dt);
    step(this.inGroups(this.otherNode), dt);
    step(this.inGroups(this.trailNode), dt);
    step(this.dragonHpNode.children, dt);
  }

  /** What lies in the groups of a layer now. The answer is reused by the next call. */
  private inGroups(layer: Node): readonly Node[] {
    this.list.length = gather(layer, this.list, 0);
    return this.list;
  }

  /** The same for all layers of bullets. */
  private getAllBulletNodes(): readonly Node[] {
    const { bullets } = this;
    let count = 0;
    for (const layer of this.bulletNode.children) count = gather(layer, bullets, count);
    for (const layer of this.bulletBottomNode.children) count = gather(layer, bullets, count);
    bullets.length = count;
    return bullets;
  }

  // --- going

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

/** Writes over the list from that place on, for an emptied array gives its room away. Answers where it ended. */
function gather(layer: Node, list: Node[], from: number): number {
  let at = from;
  for (const group of layer.children) for (const one of group.children) list[at++] = one;
  return at;
}

/** Whoever went back to its pool meanwhile is left out. */
function step(nodes: readonly Node[], dt: number): void {
  for (const one of nodes) if (one.parent) one.getComponent(ResKeeper)?.onUpdate(dt);
}

function putBack(nodes: readonly Node[]): void {
  for (const one of [...nodes]) NodePoolMgr.put(one.name, one);
}
