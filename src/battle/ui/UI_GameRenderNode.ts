import { Node, Prefab } from '@/engine';
import { NodePoolMgr } from '@/core/NodePoolMgr';
import { ResKeeper } from '@/core/ResKeeper';
import { BaseBullet } from '../bullets/BaseBullet';
import type { BulletLayer, RenderView } from '../contracts';
import { EffectFactory } from '../factories/EffectFactory';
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

  override onLoad(): void {
    for (const item of this.items) NodePoolMgr.register(item.root.name, item, 1);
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

  override onUpdate(dt: number): void {
    const bullets = this.inGroups(...this.bulletNode.children, ...this.bulletBottomNode.children);
    for (const one of bullets) if (one.parent) one.getComponent(BaseBullet)?.onUpdate(dt);
    for (const layer of [this.effectNode, this.otherNode, this.trailNode])
      this.step(this.inGroups(layer), dt);
    this.step(this.dragonHpNode.children, dt);
  }

  /** Whoever went back to its pool meanwhile is left out; who came has to wait for the next update. */
  private step(nodes: readonly Node[], dt: number): void {
    for (const one of nodes) if (one.parent) one.getComponent(ResKeeper)?.onUpdate(dt);
  }

  /** What lies in the groups of these layers now. The answer is reused by the next call. */
  private inGroups(...layers: readonly Node[]): readonly Node[] {
    const { list } = this;
    list.length = 0;
    for (const layer of layers) for (const group of layer.children) list.push(...group.children);
    return list;
  }

  // --- going

  cleanRenderNode(): void {
    for (const label of [...this.dragonHpNode.children]) NodePoolMgr.put(label.name, label);
    this.clean();
  }

  cleanAllGame(): void {
    this.clean();
    Logic_Game.gamePlayer?.resetAllSkillCd();
  }

  private clean(): void {
    const bullets = this.inGroups(...this.bulletNode.children, ...this.bulletBottomNode.children);
    for (const bullet of [...bullets]) bullet.getComponent(BaseBullet)?.isCleanBullet();
    for (const effect of [...this.inGroups(this.effectNode)]) EffectFactory.putNode(effect);
    for (const other of [...this.inGroups(this.otherNode, this.trailNode)])
      NodePoolMgr.put(other.name, other);
  }
}
