import { Text, type Words } from '@/engine';
import { getI18NText } from '@/core/LocalizationManager';

const UNITS = [
  [1e9, 'B'],
  [1e6, 'M'],
  [1e3, 'K'],
] as const;

/** Shortens a damage or HP number: 999, 1.0K, 2.5M, 3.0B. */
export function formatHit(value: number, decimals = 1): string {
  for (const [size, unit] of UNITS)
    if (Math.abs(value) >= size) return (value / size).toFixed(decimals) + unit;
  return String(value || 0);
}

/** "+5" or "-5". */
export const signed = (amount: number): string => (amount < 0 ? String(amount) : `+${amount}`);

const SPACED_LANGUAGES: readonly string[] = ['en', 'ko'];

/** A stat's translated name followed by its value: "攻击+5", "Attack +5". */
export const statText =
  (name: string, value: string): Words =>
  () =>
    getI18NText(name) + (SPACED_LANGUAGES.includes(Text.language) ? ' ' : '') + value;
