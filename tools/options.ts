/* Checks the command-line options of a tool. */

/** Ends the tool with a usage error. */
export function refuse(reason: string): never {
  console.error(reason);
  process.exit(2);
}

export const wholeNumber = <K extends string>(values: Readonly<Record<K, string>>, option: K): number =>
  /^\d+$/.test(values[option])
    ? Number(values[option])
    : refuse(`--${option} takes a whole number, not "${values[option]}".`);
