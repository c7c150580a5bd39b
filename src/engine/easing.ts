/**
 * Builds a table of easing functions by name: a linear one, plus In, Out and InOut variants
 * derived from each ease-in curve.
 */
export type EasingName =
  | 'linear'
  | `${'quad' | 'cubic' | 'quart' | 'circ' | 'back'}${'In' | 'Out' | 'InOut'}`;

export type Easing = (k: number) => number;

const BACK = 1.70158;

const shapes: Record<'quad' | 'cubic' | 'quart' | 'circ' | 'back', Easing> = {
  quad: (k) => k * k,
  cubic: (k) => k * k * k,
  quart: (k) => k * k * k * k,
  circ: (k) => 1 - Math.sqrt(1 - k * k),
  // Dips below zero before it rises: about -0.088 at k = 0.5.
  back: (k) => k * k * ((BACK + 1) * k - BACK),
};

/** Derives the out and in-out variants from an ease-in function. */
function family(name: keyof typeof shapes): [string, Easing][] {
  const into = shapes[name];
  // InOut of quad at 0.75 is 1 - 0.25 / 2 = 0.875.
  return [
    [`${name}In`, into],
    [`${name}Out`, (k) => 1 - into(1 - k)],
    [`${name}InOut`, (k) => (k < 0.5 ? into(2 * k) / 2 : 1 - into(2 - 2 * k) / 2)],
  ];
}

export const easings = Object.fromEntries([
  ['linear', (k: number) => k],
  ...(Object.keys(shapes) as (keyof typeof shapes)[]).flatMap(family),
]) as Record<EasingName, Easing>;
