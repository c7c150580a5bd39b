import { random } from '@/engine';

const SIZE = 8;
const scratch = new Float64Array(1);
const scratchBytes = new Uint8Array(scratch.buffer);

function shuffledOrder(): number[] {
  const order = Array.from({ length: SIZE }, (_, index) => index);
  for (let round = 0; round < SIZE; round++) {
    const a = Math.floor(random.next() * SIZE);
    const b = Math.floor(random.next() * SIZE);
    [order[a], order[b]] = [order[b], order[a]];
  }
  return order;
}

/** A number stored with its bytes shuffled, so that a memory scanner can't find it by value. */
export class SNumber {
  private readonly order = shuffledOrder();
  private readonly storage = new Uint8Array(SIZE);

  constructor(value = 0) {
    this.value = value;
  }

  get value(): number {
    for (let k = 0; k < SIZE; k++) scratchBytes[k] = this.storage[this.order[k]];
    return scratch[0];
  }

  set value(value: number) {
    scratch[0] = value;
    for (let k = 0; k < SIZE; k++) this.storage[this.order[k]] = scratchBytes[k];
  }

  set(other: SNumber): void {
    this.value = other.value;
  }

  equals(other: unknown): boolean {
    return other instanceof SNumber && other.value === this.value;
  }

  clone(): SNumber {
    return new SNumber(this.value);
  }

  floor(): number {
    return Math.floor(this.value);
  }

  ceil(): number {
    return Math.ceil(this.value);
  }

  round(): number {
    return Math.round(this.value);
  }

  toFixed(digits?: number): string {
    return this.value.toFixed(digits);
  }

  toString(): string {
    return String(this.value);
  }
}
