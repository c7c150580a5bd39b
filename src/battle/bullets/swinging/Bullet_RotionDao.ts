import { instantiate, RADIANS, Skeleton } from '@/engine';
import { AudioMgr } from '@/ui/AudioMgr';
import { BuffType } from '../../Const_Game';
import { Logic_Game } from '../../Logic_Game';
import { BaseBullet } from '../BaseBullet';
import { BaseMyCollderHarm } from '../BaseMyCollderHarm';

const RADIUS = 100;
/** With the red-dagger perk: the seconds of circling, and of the thrust that follows. */
const CIRCLING = 3;
const THRUST = 1.5;

/** A permanent ring of daggers around the hero. Each child is a dagger that hits independently. */
export class Bullet_RotionDao extends BaseBullet {
  /** The current number of daggers. */
  private endcount = 0;
  private ischong = false;
  /** Seconds left of circling, or of the thrust. */
  private waittime = 0;

  protected override begin(): void {
    this.updateDao();
    this.circle();
    this.follow();
  }

  override onUpdate(dt: number): void {
    const { skillbuffs } = this.skill;
    this.onScaleScope();
    this.waittime -= dt;
    if (this.ischong) {
      if (this.waittime <= 0) this.circle();
    } else if (this.waittime <= 0 && skillbuffs.has(BuffType.手术刀变红)) this.thrust();
    else {
      this.node.angle += this.bulletData.attackspeed * (1 + skillbuffs.sum(BuffType.刀旋转速度) / 100);
      this.updateDao();
    }
    this.follow();
  }

  private follow(): void {
    this.node.worldPosition = Logic_Game.gamePlayer!.node.world;
  }

  private circle(): void {
    this.ischong = false;
    this.waittime = CIRCLING;
    this.shot.strength = 1;
    this.play('idle');
  }

  private thrust(): void {
    this.ischong = true;
    this.waittime = THRUST;
    this.shot.strength = 1 + (this.skill.skillbuffs.first(BuffType.给旋转红刀加攻击)?.value[0] ?? 0) / 100;
    this.play('zhuan');
    AudioMgr.playEffect('atk_bs');
  }

  private play(animation: string): void {
    for (const skeleton of this.node.getComponentsInChildren(Skeleton)) skeleton.setAnimation(animation);
  }

  /** Lays out as many daggers as the perks give, evenly spaced and pointing outwards. */
  private updateDao(): void {
    const { node } = this;
    const count = this.bulletData.ohtervalue[0] + this.skill.skillbuffs.sum(BuffType.子弹数量增加);
    if (count === this.endcount) return;
    this.endcount = count;
    while (node.children.length < count) node.addChild(instantiate(node.children[0]));
    node.children.forEach((dagger, i) => {
      const angle = (i * 360) / count;
      dagger.active = i < count;
      dagger.angle = angle - 90;
      dagger.setPosition(RADIUS * Math.cos(angle * RADIANS), RADIUS * Math.sin(angle * RADIANS));
    });
    for (const blade of node.getComponentsInChildren(BaseMyCollderHarm)) blade.init(this);
  }
}
