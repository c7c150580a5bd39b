/* Positions that the prefab and the scenery share. The origin is the courier's starting point, with y up. */

/** The restaurant's front: a counter on each side of the door. */
export const FRONT = { y: 209, height: 76, doorWidth: 190 } as const;
/** The inside of the side walls and the back wall. */
export const ROOM = { halfWidth: 470, bottom: -980 } as const;
export const COUNTER_WIDTH = 405;

/** The enemy layer is lowered, so that the fighting is clear of the HUD while the courier is by the door. */
export const ENEMY_LAYER_Y = -80;

/** The drawn half of the world. It reaches as far as the camera can see in the most extreme window. */
export const SCENERY = { left: -4, width: 924, top: 1100, bottom: -1700 } as const;

/**
 * The number of tables and their spacing set the income, because each needs 15 seconds to come back. With eight or
 * fewer per side, the bot can't afford the training that the last waves demand (`npm run side -- arena`).
 */
export const TABLES = { perSide: 9, pitchX: 92, pitchY: 88, centreY: -484 } as const;

const MIDDLE = (TABLES.perSide - 1) / 2;

/** The tables' positions around their centre, row by row from the door. */
export const tablePlaces = Array.from({ length: TABLES.perSide ** 2 }, (_, index) => ({
  x: ((index % TABLES.perSide) - MIDDLE) * TABLES.pitchX,
  y: (MIDDLE - Math.floor(index / TABLES.perSide)) * TABLES.pitchY,
}));

export const SIZES = { courier: 90, defender: 78, germ: 80, brute: 96, boss: 180, table: 88 } as const;
