import { Collider, Skeleton } from '@/engine';
import { playThen } from '@/side/MiNiGameCommon/nodes';
import { withParts } from '@/ui/withParts';
import { Game0Mgr } from '../Game0Mgr';
import { Monster } from '../lane/Monster';
import { hurt, SkillBase } from './SkillBase';

/**
 * The hair, which grows at the front monster's place and whips round once. A monster is hurt when its contact with the
 * whip ends, by walking out or by the skill's end. `attrs`: damage factor.
 */
export class Skill4 extends withParts(SkillBase, { dianSpine: Skeleton }) {
  private get collider(): Collider {
    return this.dianSpine.getComponent(Collider)!;
  }

  override onLoad(): void {
    this.collider.on('end', (_, other) => {
      const monster = other.getComponent(Monster)!;
      // Contacts also end when a dead monster is removed, and when the player leaves the game.
      if (Game0Mgr.Instance.node.isValid && !monster.isDie()) hurt(monster, this.attrs[0]);
    });
  }

  protected override runSkill(): void {
    const hair = this.dianSpine;
    this.collider.enabled = false;
    this.withFrontMonster((front) => {
      hair.node.worldPosition = front.node.worldPosition;
      Game0Mgr.playCue('hair');
      playThen(hair, 'animation', () => {
        this.collider.enabled = true;
        playThen(hair, 'animation3', () => this.end());
      });
    });
  }
}
