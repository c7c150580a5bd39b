import type { Row } from '@/excel';

export type PerkRow = Row<'zhiboguagualecitiao'>;

export const POSITIVE = '正面加成';
export const NEGATIVE = '负面加成';
export type Side = typeof POSITIVE | typeof NEGATIVE;

/** The `name` of the perk that casts a skill. Its `attr` is the skill's row in the shot table. */
export const SKILL_PERK = '技能';

/** A table row, completed with its side and its group's `type`. */
export interface Perk extends Pick<PerkRow, 'name' | 'desc' | 'attr' | 'IconImg' | 'type'> {
  readonly typeDes: Side;
}

/** The `name` of the perk that lets the chain rage for a turn. */
export const RAGE_PERK = '本回合移速';

export const BLANK = '空白';
export type CardData = Perk | typeof BLANK;

export const isPerk = (data: CardData): data is Perk => data !== BLANK;
