import { ArrayUtils } from '@/core/ArrayUtils';
import { rowAt } from '@/side/MiNiGameCommon/waves';
import { anyOf } from '../icons/Dealer';
import { AREA_SKILLS } from '../shots/skills';
import { PerkPool } from './PerkPool';
import { BLANK, NEGATIVE, POSITIVE, SKILL_PERK, type CardData, type Perk } from './perks';
import type { CardRules } from './rules';

/** Knock-back and freeze. */
const STALLING_PERKS = ['击退怪物', '冰冻回合'];

/** Deals the decks of one battle. Rare perks and harsh penalties grow more likely with every turn. */
export class PerkDeck {
  readonly positive: PerkPool;
  readonly negative: PerkPool;

  /** The number of deals so far. */
  private weightsIndex = 0;

  constructor(private readonly rules: CardRules) {
    this.positive = new PerkPool(rules.perks.values(), POSITIVE);
    this.negative = new PerkPool(rules.perks.values(), NEGATIVE);
  }

  /** Returns a new, shuffled deck. */
  GetCiTiao(): CardData[] {
    const [positives, negatives, blanks] = rowAt([...this.rules.counts.values()], this.weightsIndex++).weight;
    return ArrayUtils.shuffle<CardData>([
      ...this.drawPositives(positives),
      ...Array.from({ length: negatives }, () => this.negative.draw()),
      ...Array<CardData>(blanks).fill(BLANK),
    ]);
  }

  /** Call this at the end of every turn. */
  AddProbability(): void {
    this.positive.shiftOdds();
    this.negative.shiftOdds();
  }

  /** All skill cards of a deck hold the same skill. */
  private drawPositives(length: number): Perk[] {
    const skill = anyOf([...this.rules.shots.values()].filter(({ id }) => AREA_SKILLS[id]));
    let stalling = 0;
    return Array.from({ length }, () => {
      const perk = this.positive.draw();
      if (perk.name === SKILL_PERK) return { ...perk, attr: skill.id, desc: skill.name };
      const isSurplus = STALLING_PERKS.includes(perk.name) && ++stalling > this.rules.maxStallingPerks;
      return isSurplus ? this.positive.drawCommon() : perk;
    });
  }
}
