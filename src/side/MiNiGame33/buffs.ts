/*
 * Turns a kind and an amount into a reward with a caption, an icon and an effect. Kinds in the
 * stat table change the heroes; other kinds are looked up as skills and cast. Building a reward
 * changes nothing until `apply` runs.
 */
import type { Words } from '@/engine';
import { Excel } from '@/excel';
import { signed, statText } from '@/side/MiNiGameCommon/formats';
import type { Game33Heroes } from './Game33Heroes';
import { MiNiGameMgr33 as mgr } from './MiNiGameMgr33';
import { castSkill } from './skills';

/** The reward inside an ice block. */
export interface Buff {
  /** A stat of `STATS`, or a skill's row in "kpbldaqiangjineng". */
  readonly kind: number;
  readonly label: Words;
  readonly icon: string;
  apply(): void;
}

interface Stat {
  readonly name: string;
  readonly icon: string;
  readonly isFactor?: boolean;
  apply(heroes: Game33Heroes, amount: number): void;
}

/**
 * Kind 3 takes hundredths off the volley interval, so an amount of 5 shortens it by 0.05. Kinds 4
 * and 5 look alike but depend on order: from 10, +5 then X2 gives 30, the reverse 25.
 */
const STATS: Readonly<Record<number, Stat | undefined>> = {
  2: { name: '弹道', icon: 'jia_1', apply: (heroes, amount) => heroes.addBullets(amount) },
  3: { name: '攻速', icon: 'jia_3', apply: ({ volley }, amount) => (volley.interval -= amount / 100) },
  4: { name: '攻击', icon: 'jia_2', apply: (heroes, amount) => (heroes.attack += amount) },
  5: { name: '攻击', icon: 'jia_2', isFactor: true, apply: (heroes, amount) => (heroes.attack *= amount) },
  23: { name: '角色', icon: 'jia_5', apply: (heroes, amount) => heroes.addHeroes(amount) },
};

export function buffOf(kind: number, amount: number): Buff {
  const stat = STATS[kind];
  if (!stat) {
    // `amount` plays no part here; the skill's own row supplies its strength.
    const skill = Excel.kpbldaqiangjineng(kind)!;
    return { kind, label: skill.name, icon: skill.Skillimg, apply: () => castSkill(skill) };
  }
  const label = statText(stat.name, stat.isFactor ? `X${amount}` : signed(amount));
  return { kind, label, icon: stat.icon, apply: () => stat.apply(mgr.Instance.heroes, amount) };
}
