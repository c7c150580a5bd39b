import type { TextRow } from '../LocalizationManager';

export const tablePorts = {
  /** The table "i18n", which holds every language. Empty unless a table server supplies it. */
  textTable: new Map() as ReadonlyMap<number, TextRow>,
};
