/* The statistics keep a few JSON records of strings in local storage. */
import { log } from '../core/Console';
import { LocalStorage } from '../core/engine';
import { fieldsOf, parseJson, textOf, type Fields } from '../core/payload';

function readRecord(key: string): Fields {
  const record = parseJson(LocalStorage.getItem(key) || '{}');
  if (record === undefined) log('The statistics record is damaged:', key);
  return fieldsOf(record);
}

export const readField = (key: string, field: string): string => textOf(readRecord(key)[field]);

export function writeField(key: string, field: string, value: string): void {
  LocalStorage.setItem(key, JSON.stringify({ ...readRecord(key), [field]: value }));
}

/** Returns true the first time a key is marked on this device. */
export function markOnce(key: string): boolean {
  if (LocalStorage.getItem(key)) return false;
  LocalStorage.setItem(key, '1');
  return true;
}
