type Numbers<Names extends readonly string[]> = { readonly [Name in Names[number]]: 'number' };

/** Declares several number columns at once. */
export const numbers = <const Names extends readonly string[]>(...names: Names) =>
  Object.fromEntries(names.map((name) => [name, 'number'])) as Numbers<Names>;
