import type { Row } from '@/excel';

/** A kind of rock or pickup. `attr` is a rock's hit points or a pickup's amount. */
export type ItemKind = Row<'zhibozuandicitiao'>;

export const isRock = ({ name }: ItemKind): boolean => name === '地块';
export const isRifle = ({ name }: ItemKind): boolean => name === '加特林';

/** Seconds between the shots of a burst. */
export const SHOT_INTERVAL = 0.1;
const MAX_BULLETS = 5;

/** The gun's values, and what pickups do to them. */
export class GunStats {
  /** Parallel bullets per shot. */
  bulletAtkCount = 1;
  /** Shots per burst. */
  bulletShootCount = 1;
  bulletAddAtk = 0;
  /** Shortens the interval between bursts, in per cent. */
  Addplayercd = 0;
  /** The rifle has replaced the pistol. */
  IsupdateWeapon = false;

  constructor(readonly controlData: Row<'zhibozuandi'>) {}

  get damage(): number {
    const { WeaponAtk, playerAtk } = this.controlData;
    return (this.IsupdateWeapon ? WeaponAtk : playerAtk) + this.bulletAddAtk;
  }

  /** Seconds between two ticks. A tick starts a burst unless one is running. */
  get interval(): number {
    const { WeaponAtkCd, playercd, WeaponMaxAtkCd } = this.controlData;
    const base = this.IsupdateWeapon ? WeaponAtkCd : playercd;
    return Math.max(WeaponMaxAtkCd, base - (base * this.Addplayercd) / 100);
  }

  apply({ name, attr }: ItemKind): void {
    if (name === '攻击') this.bulletAddAtk += attr;
    else if (name === '攻速') this.Addplayercd += attr;
    else if (name === '连发') this.bulletShootCount += attr;
    else if (name === '弹道') this.bulletAtkCount = Math.min(MAX_BULLETS, this.bulletAtkCount + attr);
    else if (name === '加特林') this.IsupdateWeapon = true;
  }
}
