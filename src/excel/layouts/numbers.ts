type Numbers<Names extends readonly string[]> = { readonly [Name in Names[number]]: 'number' };

/** Columns that hold a number each. */
export const numbers = <const Names extends readonly string[]>(...names: Names) =>
  Object.fromEntries(names.map((name) => [name, 'number'])) as Numbers<Names>;
