export { Excel } from './Excel';
export { allFiles, layouts, loadConfig, type Row, type TableName } from './ExcelData';
export { ExcelLoader, type TableSource } from './ExcelLoader';
export * as ExcelUtil from './ExcelUtil';
export { itemData } from './itemData';
export { packedTables, remoteTables } from './sources';
