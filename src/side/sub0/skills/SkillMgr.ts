import { Game0Data } from '../Game0Data';
import { Game0Mgr } from '../Game0Mgr';
import { SkillBase } from './SkillBase';

/** The skills' rows in "bounceBuff". The one at index N has the prefab "SkillN". */
const SKILL_IDS: readonly number[] = [27, 28, 29, 30, 31];

/** Plays one game's skills one at a time, in the order in which they were chosen. */
export class SkillMgr {
  private readonly skillArr: number[] = [];
  private isUseSkill = false;

  /** Ignores an id that is no skill's. */
  addSkill(id: number): void {
    if (!SKILL_IDS.includes(id)) return;
    this.skillArr.push(id);
    this.useSkill();
  }

  skillOver(): void {
    this.isUseSkill = false;
    this.useSkill();
  }

  private useSkill(): void {
    const id = this.isUseSkill ? undefined : this.skillArr.shift();
    if (id === undefined) return;
    this.isUseSkill = true;
    const { skillParent, player } = Game0Mgr.battle;
    Game0Mgr.spawnAt(`Skill${SKILL_IDS.indexOf(id)}`, skillParent, player.node.world)
      .getComponent(SkillBase)!
      .cast(Game0Data.buffData(id).attrs);
  }
}
