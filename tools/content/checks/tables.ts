/*
 * Turns each problem that checkTables returns into a gap of the kind "tables".
 */
import { allFiles } from '@/excel';
import { checkTables } from '../../tables';
import type { Findings } from '../findings';

export default async (): Promise<Findings> => ({
  checked: { tables: allFiles.length },
  gaps: checkTables().map((problem) => ({ kind: 'tables', ...problem })),
});
