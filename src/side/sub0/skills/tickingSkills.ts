/* The skills that hurt every monster inside their collider again and again. `attrs`: seconds, interval, damage factor. */
import { Collider, point, Skeleton, UPDATE } from '@/engine';
import { playThen, playThenLoop } from '@/side/MiNiGameCommon/nodes';
import { stepTowards } from '@/side/MiNiGameCommon/vectors';
import { withParts } from '@/ui/withParts';
import { Game0Mgr } from '../Game0Mgr';
import { Monster } from '../lane/Monster';
import { hurt, SkillBase } from './SkillBase';

/** Pixels per second. */
const SWAB_SPEED = 1000;
/** A new collider's contacts are found at the end of its first update. */
const FIRST_TICK_DELAY = 2 * UPDATE;

abstract class TickingSkill extends withParts(SkillBase, { dianSpine: Skeleton }) {
  private readonly damageMonster = new Set<Monster>();

  override onLoad(): void {
    const collider = this.dianSpine.getComponent(Collider)!;
    collider.on('begin', (_, other) => this.damageMonster.add(other.getComponent(Monster)!));
    collider.on('end', (_, other) => this.damageMonster.delete(other.getComponent(Monster)!));
  }

  /** The ticks go on after `onTimeUp`, until the skill ends. */
  protected startTicking(onTimeUp: () => void): void {
    const [seconds, interval, factor] = this.attrs;
    const tick = () => this.damageMonster.forEach((monster) => hurt(monster, factor));
    this.schedule(tick, interval, Infinity, FIRST_TICK_DELAY);
    this.scheduleOnce(onTimeUp, seconds);
  }
}

/** The laser, which shines down the lane. */
export class Skill2 extends TickingSkill {
  protected override runSkill(): void {
    const beam = this.dianSpine;
    Game0Mgr.playCue('laser');
    playThenLoop(beam, 'chuxian', 'animation');
    this.startTicking(() => playThen(beam, 'xiaoshi', () => this.end()));
  }
}

/** The swab, which travels to where the front monster stood and stirs there. */
export class Skill3 extends TickingSkill {
  private endVec = point();

  override update(dt: number): void {
    if (!Game0Mgr.GamePause) stepTowards(this.dianSpine.node, this.endVec, SWAB_SPEED * dt);
  }

  protected override runSkill(): void {
    this.withFrontMonster((front) => {
      Game0Mgr.playCue('swab');
      this.endVec = front.node.worldPosition;
      this.dianSpine.node.setPosition(0, 0);
      this.dianSpine.setAnimation('animation', true);
      this.startTicking(() => this.end());
    });
  }
}
