import { Size, type Digits } from '@/engine';

/** The width that a label's outline adds, as a share of its font size. */
const OUTLINE = 0.4;
/** Moving one pair apart can push two others together. */
const ROUNDS = 8;

/** Moves HP labels apart that would touch, as they do where a chain folds. */
export function spreadLabels(labels: readonly Digits[]): void {
  for (let round = 0; round < ROUNDS; round++) {
    for (let i = 1; i < labels.length; i++) for (let j = 0; j < i; j++) separate(labels[i], labels[j]);
  }
}

/** Measures the distance in label sizes. The corners count as rounded, so that moving labels don't jump. */
function separate(a: Digits, b: Digits): void {
  const x = a.node.x - b.node.x;
  const y = a.node.y - b.node.y;
  const height = (heightOf(a) + heightOf(b)) / 2;
  if (Math.abs(y) >= height) return;
  const width = (widthOf(a) + widthOf(b)) / 2;
  const distance = ((x / width) ** 4 + (y / height) ** 4) ** 0.25;
  if (distance === 0 || distance >= 1) return;
  const push = (1 / distance - 1) / 2;
  a.node.setPosition(a.node.x + x * push, a.node.y + y * push);
  b.node.setPosition(b.node.x - x * push, b.node.y - y * push);
}

const heightOf = ({ fontSize, node }: Digits): number => fontSize * node.scale;
const widthOf = (label: Digits): number =>
  label.getComponent(Size)!.width * label.node.scale + OUTLINE * heightOf(label);
