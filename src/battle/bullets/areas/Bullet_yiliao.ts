import type { Point, Skeleton } from '@/engine';
import { NodePoolMgr } from '@/core/NodePoolMgr';
import { AudioMgr } from '@/ui/AudioMgr';
import { BuffType } from '../../Const_Game';
import { Item_Line } from '../../items/Item_Line';
import { Logic_Game } from '../../Logic_Game';
import { PoolType } from '../../PoolType';
import type { SkillYiLiao } from '../../skills/SkillYiLiao';
import { LastingBullet } from '../LastingBullet';

/** The tower's duration and its beams' hit interval, in seconds. */
const TIMES = [10, 1];
const LINKS = 3;

/**
 * A tower that flies to a random spot, then links to the nearest standing towers with beams. Alone it deals
 * no damage.
 */
export class Bullet_yiliao extends LastingBullet<SkillYiLiao> {
  /** Filled by the prefab. */
  skeleton!: Skeleton;

  /** The destination in the bullet's layer; null once the tower stands. */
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
    this.nowPos = this.skill.landingPlace(this.bulletData);
    this.skeleton.setAnimation('fei', true);
  }

  override onUpdate(dt: number): void {
    if (!this.nowPos) this.stay(dt);
    else if (this.moveTowards(this.nowPos, dt)) this.land();
  }

  private land(): void {
    for (const other of this.getOhterBullet()) this.addLine(other);
    this.nowPos = null;
    this.skeleton.setAnimation('luo', false);
    AudioMgr.playEffect('launch_ylt');
  }

  /** The nearest standing towers. */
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
