/** Replaces each "{name}" for which `valueOf` has a text. Inserted texts are not scanned again. */
export function fillPlaceholders(text: string, valueOf: (name: string) => string | undefined): string {
  return text.replace(/\{\s*([^{}\s]+)\s*\}/g, (placeholder, name: string) => valueOf(name) ?? placeholder);
}

/** Fills named placeholders. A missing or falsy value leaves its placeholder in place. */
export function repleaceVariables(text: string, values: Readonly<Record<string, unknown>>): string {
  return fillPlaceholders(text, (name) =>
    /^\w+$/.test(name) && Object.hasOwn(values, name) && values[name] ? String(values[name]) : undefined,
  );
}

/** Fills "{0}", "{1}", ... from the arguments. An absent argument leaves its placeholder in place. */
export function messageFormat(text: string, ...args: unknown[]): string {
  return repleaceVariables(text, Object.fromEntries(args.map((arg, index) => [index, String(arg ?? '')])));
}
