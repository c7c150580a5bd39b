/** The drawing rate. Updates stay at 60 a second regardless. */
export const frames = {
  /** The maximum frames per second. 59 or more means the display's full rate. */
  rate: 60,
  /** Seconds between the last two frames. */
  time: 1 / 60,
};

/** 30 halves the drawing work, which keeps a phone cooler. */
export function setFrameRate(perSecond: number): void {
  frames.rate = perSecond;
}
