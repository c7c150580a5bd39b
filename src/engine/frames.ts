/** The real pace of the display. Updates stay at 60 a second whatever is drawn. */
export const frames = {
  /** How often is drawn at most, in pictures a second; 59 and more mean as often as the display can. */
  rate: 60,
  /** Seconds between the last two pictures. */
  time: 1 / 60,
};

/** 30 draws half as often, which a warm phone thanks. */
export function setFrameRate(perSecond: number): void {
  frames.rate = perSecond;
}
