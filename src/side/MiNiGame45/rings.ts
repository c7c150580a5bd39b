/* The garden's geometry: rings of beds around the sprinkler. Each stick of a rod waters one ring. */

export interface Ring {
  readonly inner: number;
  readonly outer: number;
  readonly beds: number;
}

export const RINGS: readonly Ring[] = [
  { inner: 70, outer: 162, beds: 8 },
  { inner: 162, outer: 250, beds: 8 },
  { inner: 250, outer: 338, beds: 6 },
];

/** The distance from the sprinkler to a ring's plants. */
export const radiusOf = ({ inner, outer }: Ring): number => (inner + outer) / 2;

export const STICK_LENGTH = 160;

/** Where the stick with that index starts on its rod. The sticks overlap like a telescope. */
export const getStickPosX = (index: number): number => index * (STICK_LENGTH / 2 + 7);
