/* The command lines of the tools. Each tool describes its options once, for reading them and for `--help`. */
import { readFileSync } from 'node:fs';
import { parseArgs } from 'node:util';

/** Ends the tool with a usage error. */
export function refuse(reason: string): never {
  console.error(reason);
  process.exit(2);
}

/** Ends the tool if one of the names isn't known. */
export function requireNames(what: string, names: readonly string[], known: readonly string[]): void {
  const wrong = names.find((name) => !known.includes(name));
  if (wrong !== undefined) refuse(`There is no ${what} "${wrong}". The ${what}s are: ${known.join(', ')}.`);
}

/** Reads an option's value. */
export interface Reader<T> {
  /** Completes the message "--seed takes ...". */
  readonly expects: string;
  /** Returns undefined if the text doesn't fit. */
  read(text: string): T | undefined;
}

export const wholeNumber = (from = 0, to = Infinity): Reader<number> => ({
  expects: `a whole number from ${from}${to < Infinity ? ` to ${to}` : ''}`,
  read: (text) => (/^\d+$/.test(text) && +text >= from && +text <= to ? +text : undefined),
});

export const number: Reader<number> = {
  expects: 'a number',
  read: (text) => (/^\d*\.?\d+$/.test(text) ? +text : undefined),
};

export const text: Reader<string> = { expects: 'a text', read: (given) => given || undefined };

/** Reads the file, whose contents must have the type T. */
export const jsonFile = <T extends object>(): Reader<T> => ({
  expects: 'the path of a JSON file',
  read(path) {
    try {
      return JSON.parse(readFileSync(path, 'utf8')) as T;
    } catch {
      return undefined;
    }
  },
});

export const oneOf = <T extends string>(...choices: readonly T[]): Reader<T> => ({
  expects: choices.map((choice) => `"${choice}"`).join(' or '),
  read: (given) => choices.find((choice) => choice === given),
});

export const listOf = <T>(one: Reader<T>): Reader<T[]> => ({
  expects: `${one.expects}, or several with commas between them`,
  read(list) {
    const items = list.split(',').map((item) => one.read(item));
    return items.includes(undefined) ? undefined : (items as T[]);
  },
});

/** Reads "3,7-9" as 3, 7, 8 and 9. */
export const spans: Reader<number[]> = {
  expects: 'whole numbers and ranges, such as 3,7-9',
  read(list) {
    const numbers = list.split(',').flatMap((span) => {
      const [from, to = from] = span.split('-').map((end) => wholeNumber().read(end) ?? NaN);
      return to >= from ? Array.from({ length: to - from + 1 }, (_, i) => from + i) : NaN;
    });
    return numbers.includes(NaN) ? undefined : numbers;
  },
};

/** An option without a value. */
interface Switch {
  readonly help: string;
}

interface Valued<T> extends Switch {
  readonly takes: Reader<T>;
  /** A value for the help, such as "7" in "--seed 7". */
  readonly example: string;
  readonly initial?: T;
}

type Options = Readonly<Record<string, Switch | Valued<unknown>>>;

type ValueOf<O> = O extends { takes: Reader<infer T> }
  ? O extends { initial: unknown }
    ? T
    : T | undefined
  : boolean;

export interface CommandLine<O extends Options> {
  /** The command with its arguments, such as "npm run side -- <game>...". Without arguments, it accepts none. */
  readonly usage: string;
  readonly about: string;
  readonly options: O;
  /** What the arguments can name, by kind. */
  readonly names?: Readonly<Record<string, readonly string[]>>;
}

export interface Given<O extends Options> {
  readonly values: { readonly [K in keyof O]: ValueOf<O[K]> };
  /** The arguments that belong to no option. */
  readonly names: readonly string[];
}

function helpOf({ usage, about, options, names = {} }: CommandLine<Options>): string {
  const rows = Object.entries(options).map(([name, option]) => {
    if (!('takes' in option)) return [`--${name}`, option.help];
    const { example, help, initial } = option;
    return [`--${name} ${example}`, initial === undefined ? help : `${help} (default: ${initial})`];
  });
  const width = Math.max(...rows.map(([left]) => left.length));
  return [
    `${usage} [options]`,
    about,
    '',
    ...rows.map(([left, help]) => `  ${left.padEnd(width)}  ${help}`),
    ...Object.entries(names).flatMap(([kind, all]) => ['', `${kind}: ${all.join(', ')}`]),
  ].join('\n');
}

type Types = Record<string, { type: 'string' | 'boolean' }>;

function parse(options: Types, command: string, allowPositionals: boolean) {
  try {
    return parseArgs({ options, allowPositionals });
  } catch (error) {
    // The message goes on with advice that doesn't fit a tool run by npm.
    const [fault] = (error as Error).message.split(/\. |\.?\n/);
    return refuse(`${fault}. "${command} --help" lists the options.`);
  }
}

/** Reads the tool's command line. Prints the help if asked for, and ends the tool at a wrong argument. */
export function readOptions<const O extends Options>(line: CommandLine<O>): Given<O> {
  const { usage, options } = line;
  const command = usage.replace(/ *[<[].*/, '');
  const types: Types = { help: { type: 'boolean' } };
  for (const [name, option] of Object.entries(options)) {
    types[name] = { type: 'takes' in option ? 'string' : 'boolean' };
  }
  const given = parse(types, command, command !== usage);
  if (given.values.help) {
    console.log(helpOf(line));
    process.exit(0);
  }
  const values = Object.entries(options).map(([name, option]) => {
    const value = given.values[name];
    if (!('takes' in option)) return [name, value === true];
    if (value === undefined) return [name, option.initial];
    const parsed = option.takes.read(String(value));
    return [name, parsed ?? refuse(`--${name} takes ${option.takes.expects}, not "${value}".`)];
  });
  return { values: Object.fromEntries(values), names: given.positionals };
}
