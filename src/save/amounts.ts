import { LogMgr } from '@/core/LogMgr';

/** Logs NaN and infinite amounts, which JSON would store as null. `subject` names the value in the log. */
export function isValidAmount(amount: number, subject: string): boolean {
  if (Number.isFinite(amount)) return true;
  LogMgr.error(`Invalid amount ${amount} for ${subject}.`);
  return false;
}

/** A negative price would credit the player. */
export function isValidPrice(price: number, subject: string): boolean {
  if (Number.isFinite(price) && price >= 0) return true;
  LogMgr.error(`Invalid price ${price} in ${subject}.`);
  return false;
}
