/* The effects of a gate's boards. */
import { MAX_BULLETS, type Game47Hero } from './Game47Hero';
import { MiNiGameMgr47 as mgr } from './MiNiGameMgr47';

export interface BoardKind {
  readonly name: string;
  /** Under "res/icon/". */
  readonly icon: string;
  /** Hits don't raise the amount above this. */
  readonly cap?: number;
  /** The board helps even while its amount is negative. */
  readonly isGift?: boolean;
  apply(hero: Game47Hero, amount: number, isFactor: boolean): void;
}

const ADVANCED_WEAPON_FACTOR = 10;
/** The Gatling gun shortens the time between volleys by this many seconds. */
const GATLING_GAIN = 0.5;

function changeAttack(hero: Game47Hero, amount: number, isFactor: boolean): void {
  const total = hero.atk + hero.addAtk;
  if (!isFactor) hero.addAtk += amount;
  else hero.addAtk += amount < 0 ? total / amount : total * amount;
}

/** A "factor" on the fire rate is a percentage of the interval. */
function changeFireRate({ volley }: Game47Hero, amount: number, isFactor: boolean): void {
  volley.interval -= isFactor ? (volley.interval * amount) / 100 : amount;
}

function takeAdvancedWeapon(hero: Game47Hero, amount: number, isFactor: boolean): void {
  hero.addAtk = isFactor ? ADVANCED_WEAPON_FACTOR * (hero.atk + hero.addAtk) : hero.addAtk + amount;
  hero.atk = mgr.Instance.gameData.Attack2;
  hero.changePlayerSkin('ren_3');
}

function takeGatling(hero: Game47Hero): void {
  hero.volley.interval -= GATLING_GAIN;
  hero.atk = mgr.Instance.gameData.Attack3;
  hero.changePlayerSkin('ren_2');
}

/** By the `key` of a board. */
export const BOARD_KINDS: Readonly<Record<number, BoardKind>> = {
  1: { name: '攻击力', icon: 'citiao_3', apply: changeAttack },
  2: { name: '攻击速度', icon: 'citiao_1', apply: changeFireRate },
  3: {
    name: '弹道数量',
    icon: 'citiao_2',
    cap: MAX_BULLETS,
    apply: (hero, amount) => (hero.bullectCount += amount),
  },
  4: { name: '进阶武器', icon: 'citiao_6', isGift: true, apply: takeAdvancedWeapon },
  5: { name: '加特林', icon: 'citiao_5', isGift: true, apply: takeGatling },
  6: { name: '无人机', icon: 'citiao_4', isGift: true, cap: 1, apply: () => mgr.Instance.drone.launch() },
};

/** "+5", "-8" or "0" for an amount; "X5" or "÷8" for a factor. */
export function amountText(amount: number, isFactor: boolean): string {
  if (isFactor) return amount > 0 ? `X${amount}` : `÷${Math.abs(amount)}`;
  return amount > 0 ? `+${amount}` : String(amount);
}
