import { view, type Point, type Skeleton } from '@/engine';
import { AudioMgr } from '@/core/AudioMgr';
import { NodePoolMgr } from '@/core/NodePoolMgr';
import { BuffType } from '../Const_Game';
import { Item_Line } from '../items/Item_Line';
import { Logic_Game } from '../Logic_Game';
import { Logic_Math } from '../Logic_Math';
import { PoolType } from '../PoolType';
import { LastingBullet } from './LastingBullet';

/** Seconds that it stands, and between the hits of its beams. */
const TIMES = [10, 1];
const LINKS = 3;
/** How far it keeps from the sides of the screen, and from the hero. */
const MARGIN = 20;
const CLEAR = 100;
/** The column `dragonmode` of levels where the hero stands in the middle. */
const CENTRE = 2;

/** A tower: it flies to some place, and there draws beams to the nearest ones that stand. Alone it does no harm. */
export class Bullet_yiliao extends LastingBullet {
  /** Filled by the prefab. */
  skeleton!: Skeleton;

  /** Where it flies, in its layer; none once it stands. */
  private nowPos: Point | null = null;

  protected override get times(): readonly number[] {
    return TIMES;
  }

  override onLoad(): void {
    super.onLoad();
    this.skeleton.onComplete = (name) => {
      if (name === 'luo') this.skeleton.setAnimation('animation', true);
    };
  }

  protected override begin(): void {
    super.begin();
    this.nowPos = this.landingPlace();
    this.skeleton.setAnimation('fei', true);
  }

  override onUpdate(dt: number): void {
    if (!this.nowPos) this.stay(dt);
    else if (this.moveTowards(this.nowPos, dt)) this.land();
  }

  /** Before the hero, or on both sides of him where he stands in the middle. */
  private landingPlace(): Point {
    const side = view.width / 2 - MARGIN;
    const depth = this.bulletData.attackscope - CLEAR;
    const { y } = Logic_Game.gamePlayer!.node;
    return Logic_Game.getLevelData(Logic_Game.levelId)?.dragonmode === CENTRE
      ? Logic_Math.getRandomPositionInRect(-side, side, y - depth / 2 - CLEAR, y + depth / 2 + CLEAR)
      : Logic_Math.getRandomPositionInRect(-side, side, y + CLEAR, y + CLEAR + 2 * depth);
  }

  private land(): void {
    for (const other of this.getOhterBullet()) this.addLine(other);
    this.nowPos = null;
    this.skeleton.setAnimation('luo', false);
    AudioMgr.playEffect('launch_ylt');
  }

  /** The nearest towers that stand. */
  private getOhterBullet(): Bullet_yiliao[] {
    const { x, y, parent } = this.node;
    const distance = ({ node }: Bullet_yiliao) => Math.hypot(node.x - x, node.y - y);
    return parent!.children
      .flatMap((node) => node.getComponent(Bullet_yiliao) ?? [])
      .filter((tower) => !tower.nowPos)
      .sort((a, b) => distance(a) - distance(b))
      .slice(0, LINKS);
  }

  private addLine(to: Bullet_yiliao): void {
    const line = NodePoolMgr.get(PoolType.item_Line);
    if (!line) return;
    Logic_Game.renderView!.addOhterNode(line, 1);
    line.getComponent(Item_Line)!.init(this, to, this.skill.skillbuffs.has(BuffType.攻击伤害递增));
  }
}
