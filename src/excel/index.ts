export { Excel } from './Excel';
export { allFiles, layouts, loadConfig, type Row, type TableName } from './ExcelData';
export { ExcelLoader } from './ExcelLoader';
export * as ExcelUtil from './ExcelUtil';
export { itemData } from './itemData';
export { PACKS, tablesIn } from './packs';
export { remoteTables } from './sources';
