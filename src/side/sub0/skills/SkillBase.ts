import { Component } from '@/engine';
import { Game0Mgr } from '../Game0Mgr';
import type { Monster } from '../lane/Monster';

/** Hurts a monster with a fresh roll of the player's damage, times a factor. */
export function hurt(monster: Monster, factor: number): void {
  const { damage, isCrit } = Game0Mgr.battle.player.attr.calcDamage();
  monster.damage({ damage: damage * factor, isCrit });
}

/** A pooled skill. Its node stands at the player's position. */
export abstract class SkillBase extends Component {
  /** The column `attrs` of the skill's row. */
  protected attrs: readonly number[] = [];

  /** Starts the skill, which must call `end` once. */
  protected abstract runSkill(): void;

  cast(attrs: readonly number[]): void {
    this.attrs = attrs;
    this.runSkill();
  }

  /** Runs a skill that needs the front monster, or ends it at once if the lane is empty. */
  protected withFrontMonster(run: (target: Monster) => void): void {
    const target = Game0Mgr.battle.getFrontMonster();
    if (target) run(target);
    else this.end();
  }

  protected end(): void {
    Game0Mgr.recycle(this.node);
    Game0Mgr.Instance.skills.skillOver();
  }
}
