import { loadConfig, type TableName } from '@/excel';
import { allTables } from '../../tools/tables/tables';

/** The game's own design tables, without a bundle. */
export function loadTables(): void {
  for (const [name, table] of Object.entries(allTables())) loadConfig(name as TableName, table);
}
