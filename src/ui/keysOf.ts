/** Maps each key of an object to itself, like a string enum. */
export const keysOf = <T extends object>(table: T): { readonly [K in keyof T & string]: K } =>
  Object.fromEntries(Object.keys(table).map((key) => [key, key])) as { readonly [K in keyof T & string]: K };
