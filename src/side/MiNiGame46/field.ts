/* The field's geometry. The lane zones, the unit layers and the token layer share one coordinate space. */
import type { Row } from '@/excel';

export type UnitRow = Row<'zhiboduichongguaiwu'>;
export type TokenRow = Row<'zhiboduichongcitiao'>;

/** A side is named by the direction in which its units walk. */
export const OWN = 1;
export const FOE = -1;
export type Side = typeof OWN | typeof FOE;

/** The foe's end of the lanes. */
export const FIELD_TOP = 457.5;
/** The player's end of the lanes. */
export const FIELD_BOTTOM = -233.5;
