import { loadConfig, type TableName } from '@/excel';
import { table } from '../tools/tables/tables';

/** Fills tables with the game's real rows, without loading a bundle. */
export function useTables(...names: TableName[]): void {
  for (const name of names) loadConfig(name, table(name));
}
