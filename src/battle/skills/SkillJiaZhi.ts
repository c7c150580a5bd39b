import { BaseSkill } from './BaseSkill';

/** Prostheses, which find their way by themselves. */
export class SkillJiaZhi extends BaseSkill {}
