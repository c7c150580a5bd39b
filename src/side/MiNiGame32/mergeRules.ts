import { Excel, type Row } from '@/excel';

export type CoinRole = Row<'zhibohechengguaiwu2'>;

export const roleOf = (id: number): CoinRole => Excel.zhibohechengguaiwu2(id)!;

export const rolesByStar = (): CoinRole[] =>
  [...Excel.zhibohechengguaiwu2_all.values()].sort((a, b) => a.Starlevel - b.Starlevel);

/** The role one star above three equal roles, or the reason why they don't merge. */
export function mergeOf(ids: readonly number[]): CoinRole | 'mixed' | 'topLevel' {
  if (new Set(ids).size > 1) return 'mixed';
  const nextStar = roleOf(ids[0]).Starlevel + 1;
  return rolesByStar().find(({ Starlevel }) => Starlevel === nextStar) ?? 'topLevel';
}
