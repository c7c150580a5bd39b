/* Which slot the pointer of an eight-slot wheel stops on. */
import { random } from '@/engine';
import { anyOf, rollPercent } from '../icons/Dealer';
import { isBasic, isHealKit, isSkill, type LunPanBulletData } from '../icons/LunPanBulletData';

/** Indexes the odds columns. The first wheel has only the first four, and its `Skill` is its special slot. */
export enum Category {
  Miss,
  Bullet,
  Skill,
  Again,
  Surprise,
  HealKit,
}

export interface OddsColumns {
  readonly startgailv: readonly number[];
  readonly addgailv: readonly number[];
  readonly maxgailv: readonly number[];
  /** The odds of a category right after it was drawn; -1 keeps them. */
  readonly chongzhigailv: readonly number[];
}

/** The odds of each category. They rise with every launch, and fall back when drawn. */
export class Odds {
  readonly typeGaiLv: number[];

  constructor(private readonly columns: OddsColumns) {
    this.typeGaiLv = [...columns.startgailv];
  }

  raise(): void {
    const { addgailv, maxgailv } = this.columns;
    this.typeGaiLv.forEach((odds, i) => (this.typeGaiLv[i] = Math.min(odds + addgailv[i], maxgailv[i])));
  }

  reset(category: Category): void {
    const odds = this.columns.chongzhigailv[category];
    if (odds !== -1) this.typeGaiLv[category] = odds;
  }
}

export interface WheelState {
  /** The record on each of the eight slots. */
  readonly records: readonly (LunPanBulletData | null)[];
  readonly againSlot: number;
  /** The first wheel's skill slot, or the later wheels' surprise slot. */
  readonly specialSlot: number;
  /** The slots already drawn in this turn. */
  readonly picks: readonly number[];
}

export interface Draw {
  readonly slot: number;
  /** The landing gets a chime and a flash. */
  readonly isCelebrated: boolean;
}

/** A category, the slots it may choose from, and whether landing on it is celebrated. */
type Option = readonly [category: Category, slots: readonly number[], isCelebrated: boolean];

const regularSlots = (wheel: WheelState, test: (record: LunPanBulletData | null) => boolean): number[] =>
  wheel.records.flatMap((record, i) =>
    i !== wheel.againSlot && i !== wheel.specialSlot && test(record) ? i : [],
  );

const holding = (wheel: WheelState, test: (record: LunPanBulletData) => boolean): number[] =>
  regularSlots(wheel, (record) => record !== null && test(record));

/** Each option covers its odds, and those of the options before it that have no slot. Bullets take the rest. */
function choose(wheel: WheelState, odds: Odds, roll: number, options: readonly Option[]): Draw | null {
  const empty = regularSlots(wheel, (record) => !record);
  let threshold = 0;
  const [category, slots, isCelebrated] = [...options, [Category.Miss, empty, false] as const].find(
    ([one, open]) => {
      threshold += odds.typeGaiLv[one];
      return roll < threshold && open.length > 0;
    },
  ) ?? [Category.Bullet, holding(wheel, isBasic), true];
  if (slots.length === 0) return null;
  odds.reset(category);
  const slot = anyOf(slots);
  // A slot fires twice in a turn only on a full wheel.
  if (wheel.picks.includes(slot) && empty.length > 0) return { slot: anyOf(empty), isCelebrated: false };
  return { slot, isCelebrated };
}

const unlessPicked = ({ picks }: WheelState, slot: number): number[] => (picks.includes(slot) ? [] : [slot]);

/** The first wheel's odds are percentages. At least one slot must hold a bullet. */
export const drawOnFirstWheel = (wheel: WheelState, odds: Odds): Draw =>
  choose(wheel, odds, rollPercent(), [
    [Category.Skill, unlessPicked(wheel, wheel.specialSlot), true],
    [Category.Again, unlessPicked(wheel, wheel.againSlot), true],
  ])!;

/** The later wheels' odds are weights. A draw that falls on bullets is repeated if the wheel holds none. */
export function drawOnLaterWheel(wheel: WheelState, odds: Odds): Draw {
  const total = odds.typeGaiLv.reduce((sum, weight) => sum + weight, 0);
  const options: Option[] = [
    [Category.HealKit, holding(wheel, isHealKit), false],
    [Category.Surprise, wheel.picks.length === 0 ? [wheel.specialSlot] : [], true],
    [Category.Again, unlessPicked(wheel, wheel.againSlot), true],
    [Category.Skill, holding(wheel, isSkill), false],
  ];
  for (;;) {
    const draw = choose(wheel, odds, total * random.next(), options);
    if (draw) return draw;
  }
}
