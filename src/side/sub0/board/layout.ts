/* The board's measurements and the arrangement of its pieces. Heights count from the bottom line. */

export const BOARD = { width: 702, height: 800 } as const;
export const RADIUS = { ball: 20, wall: 48, bumper: 24 } as const;
/** The ball's centre stays within this distance of the middle, except for the moment of a bounce. */
export const BALL_RANGE = BOARD.width / 2 - RADIUS.ball;

export const SECTION_HEIGHT = 800;
const ROW_HEIGHT = 160;

/** A spring flattens the ball's course, so that the ball rattles between it and the next wall. */
export type PieceKind = 'wall' | 'spring' | 'ammoBumper';

export interface Placement {
  readonly kind: PieceKind;
  readonly x: number;
  readonly y: number;
}

const KINDS: Readonly<Record<string, PieceKind | undefined>> = { O: 'wall', s: 'spring', a: 'ammoBumper' };

/**
 * The x of each piece in a row of four or five. A piece must be more than a ball's width away from the border: a ball
 * that touched both would be turned twice, and leave the board.
 */
const COLUMNS: Readonly<Record<number, readonly number[]>> = {
  4: [-244, -80, 80, 244],
  5: [-252, -126, 0, 126, 252],
};

/** The rows as they look, top first. The pieces come out from the bottom left, the order in which walls are loaded. */
const section = (...rows: string[]): Placement[] =>
  rows.toReversed().flatMap((row, level) =>
    [...row].flatMap((sign, column) => {
      const kind = KINDS[sign];
      return kind ? { kind, x: COLUMNS[row.length][column], y: (level + 0.5) * ROW_HEIGHT } : [];
    }),
  );

/** The sections in the order in which they come. They hold 46 walls, as many as "bounceWall" has before it repeats. */
export const SECTIONS: readonly (readonly Placement[])[] = [
  // The second wall's attack buff decides the early game, so that wall stands right above the launch point.
  section('OOOO', 'OsOsO', 'OaOsO', 'asOsO', 'O...a'),
  section('OsOaO', 'OOOO', 'OsOsO', 'OaOs.', 'OOOO'),
  section('OsOaO', 'OOOO', 'OsOsO', 'OOOO', 'OaOsO'),
];
