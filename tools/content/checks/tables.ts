import { checkTables } from '../../tables';
import type { Gap } from './gap';

export default async (): Promise<Gap[]> => checkTables().map((problem) => ({ kind: 'tables', ...problem }));
