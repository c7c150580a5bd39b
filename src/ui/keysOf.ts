/** A table of the keys of another, each under its own name. */
export const keysOf = <T extends object>(table: T): { readonly [K in keyof T & string]: K } =>
  Object.fromEntries(Object.keys(table).map((key) => [key, key])) as { readonly [K in keyof T & string]: K };
