export type ColorLike = Color | string | number;

/** An RGB colour with channels from 0 to 255, each of which can be tweened. */
export class Color {
  private value = 0xffffff;

  /**
   * A component passes a `changed` callback, and itself as `owner` so that the colour's tweens end with it.
   */
  constructor(
    value: ColorLike = 0xffffff,
    private readonly changed: (() => void) | null = null,
    readonly owner: object | null = null,
  ) {
    this.value = read(value);
  }

  /** 0xRRGGBB */
  get hex(): number {
    return this.value;
  }

  set hex(value: number) {
    if (value === this.value) return;
    this.value = value;
    this.changed?.();
  }

  /** Accepts another colour, "#RRGGBB" or 0xRRGGBB. */
  set(value: ColorLike): this {
    this.hex = read(value);
    return this;
  }

  get r(): number {
    return this.value >> 16;
  }

  set r(value: number) {
    this.hex = (this.value & 0x00ffff) | (byte(value) << 16);
  }

  get g(): number {
    return (this.value >> 8) & 255;
  }

  set g(value: number) {
    this.hex = (this.value & 0xff00ff) | (byte(value) << 8);
  }

  get b(): number {
    return this.value & 255;
  }

  set b(value: number) {
    this.hex = (this.value & 0xffff00) | byte(value);
  }
}

const byte = (value: number) => Math.max(0, Math.min(255, Math.round(value)));

function read(value: ColorLike): number {
  if (typeof value === 'number') return value;
  return typeof value === 'string' ? parseInt(value.slice(1, 7), 16) : value.hex;
}
