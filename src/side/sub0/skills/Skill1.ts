import { Skeleton } from '@/engine';
import { playThen } from '@/side/MiNiGameCommon/nodes';
import { distance, makeAngle } from '@/side/MiNiGameCommon/vectors';
import { Game0Mgr } from '../Game0Mgr';
import type { Monster } from '../lane/Monster';
import { hurt, SkillBase } from './SkillBase';

/** The length of the bolt's image, which points to the right. */
export const BOLT_LENGTH = 1400;
const LINGER_SECONDS = 0.1;

/** Lightning: one bolt to the front monster, the others to random ones. `attrs`: damage factor, number of bolts. */
export class Skill1 extends SkillBase {
  protected override runSkill(): void {
    this.withFrontMonster((front) => {
      Game0Mgr.playCue('lightning');
      this.strike(front, () => this.end());
      for (let i = 1; i < this.attrs[1]; i++) {
        const target = Game0Mgr.battle.getRandomMonster();
        if (target) this.strike(target);
      }
    });
  }

  private strike(target: Monster, then?: () => void): void {
    const bolt = Game0Mgr.spawn('bolt', this.node.parent!, this.node.x, this.node.y);
    const skeleton = bolt.getComponent(Skeleton)!;
    bolt.scale = distance(target.node.world, bolt.world) / BOLT_LENGTH;
    bolt.angle = makeAngle(target.node.world, bolt.world) + 90;
    hurt(target, this.attrs[0]);
    playThen(skeleton, 'xian', () =>
      skeleton.scheduleOnce(() => {
        Game0Mgr.recycle(bolt);
        then?.();
      }, LINGER_SECONDS),
    );
  }
}
