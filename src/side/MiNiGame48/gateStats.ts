/* The effects of the gates on the bridge. */
import { signed } from '@/side/MiNiGameCommon/formats';
import type { Game48Squad } from './Game48Squad';
import { MiNiGameMgr48 as mgr } from './MiNiGameMgr48';

export interface GateStat {
  readonly name: string;
  /** A gate's value has a fraction, which only the critical-hit chance uses. */
  text(value: number): string;
  apply(squad: Game48Squad, value: number): void;
}

/** A value between -1 and 0 divides by 1, not by 0. */
const divisorOf = (value: number) => Math.max(1, Math.floor(-value));

const amountText = (value: number) => signed(Math.floor(value));
const factorText = (value: number) => (value < 0 ? `÷${divisorOf(value)}` : `X${Math.floor(value)}`);

function changeFireRate({ volley }: Game48Squad, value: number): void {
  if (value < 0) volley.interval *= divisorOf(value);
  else if (value < 1) volley.interval = mgr.Instance.playerData.speed;
  else volley.interval /= Math.floor(value);
}

function multiplyAttack(squad: Game48Squad, value: number): void {
  squad.attack = value < 0 ? squad.attack / divisorOf(value) : squad.attack * Math.floor(value);
}

/** By the `key` of a gate's option. */
export const GATE_STATS: Readonly<Record<number, GateStat>> = {
  1: { name: '攻击', text: amountText, apply: (squad, value) => (squad.attack += Math.floor(value)) },
  2: { name: '攻速', text: factorText, apply: changeFireRate },
  3: { name: '攻击', text: factorText, apply: multiplyAttack },
  4: { name: '暴击', text: amountText, apply: (squad, value) => (squad.comb += value) },
  5: {
    name: '人数',
    text: amountText,
    apply: (squad, value) => squad.resize(Math.floor(value), '红色的门带走了所有护士！'),
  },
};
