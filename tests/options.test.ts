/*
 * Tests the reader of command line options by running a toy tool inside the test process. `run`
 * replaces the arguments, the console and `process.exit`, and turns each outcome into a plain
 * value to compare. The console and exit are restored within `run`, the arguments after each test.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { listOf, oneOf, readOptions, spans, wholeNumber } from '../tools/options';

const command = process.argv;
afterEach(() => void (process.argv = command));

/** Runs a tool with these arguments. Resolves to what it read, or to its exit code and what it printed. */
function run(...args: string[]): unknown {
  // The first two entries fill the places of the Node binary and the script, as in a real
  // `process.argv`.
  process.argv = ['node', 'tool', ...args];
  const printed: string[] = [];
  // Output and errors share one list, so the order of the lines is kept.
  const print = (line: string) => void printed.push(line);
  vi.spyOn(console, 'log').mockImplementation(print);
  vi.spyOn(console, 'error').mockImplementation(print);
  vi.spyOn(process, 'exit').mockImplementation((code) => {
    // A mock that returned would let the reader run on past the point where the process ends. The
    // thrown error stops it and carries the exit code.
    throw Object.assign(new Error('exit'), { code });
  });
  try {
    return readOptions({
      usage: 'npm run toy -- <game>...',
      about: 'Plays with toys.',
      names: { Games: ['ball', 'kite'] },
      options: {
        level: { takes: spans, example: '4-20', help: 'the levels' },
        seed: { takes: wholeNumber(1, 99), example: '7', initial: 1, help: 'the random seed' },
        lang: { takes: listOf(oneOf('en', 'zh')), example: 'en,zh', help: 'the languages' },
        json: { help: 'prints JSON' },
      },
    });
  } catch (error) {
    // An error that didn't come from the mocked exit has no numeric exit code, so it can't pass
    // for a regular end.
    return [(error as { code: number }).code, ...printed];
  } finally {
    vi.restoreAllMocks();
  }
}

test('options are read, and those that are missing have their defaults', () => {
  // `3,7-9` expands to 3, 7, 8 and 9, while the seed that isn't given falls back to its `initial`.
  expect(run('ball', '--level', '3,7-9', '--lang', 'en,zh', '--json')).toEqual({
    values: { level: [3, 7, 8, 9], seed: 1, lang: ['en', 'zh'], json: true },
    names: ['ball'],
  });
  // Without an `initial`, an option that takes a value is undefined and a plain flag is false.
  expect(run()).toEqual({
    values: { level: undefined, seed: 1, lang: undefined, json: false },
    names: [],
  });
});

test.each([
  [['--jsn'], `Unknown option '--jsn'. "npm run toy -- --help" lists the options.`],
  [['--seed'], /^Option '--seed <value>' argument missing\. "npm run toy/],
  [['--seed', '100'], '--seed takes a whole number from 1 to 99, not "100".'],
  [['--seed', ''], '--seed takes a whole number from 1 to 99, not "".'],
  [['--level', '9-3'], '--level takes whole numbers and ranges, such as 3,7-9, not "9-3".'],
  [['--lang', 'en,xx'], /^--lang takes "en" or "zh".* not "en,xx"\.$/],
])('%j ends the tool with one line', (args, line) => {
  // The array has exactly two entries, so a second printed line would fail the test as well.
  expect(run(...args)).toEqual([2, typeof line === 'string' ? line : expect.stringMatching(line)]);
});

test('--help describes the options and names the games', () => {
  // Help ends with code 0, wins over the other option, and is printed in a single call.
  expect(run('--help', '--json')).toEqual([
    0,
    `npm run toy -- <game>... [options]
Plays with toys.

  --level 4-20  the levels
  --seed 7      the random seed (default: 1)
  --lang en,zh  the languages
  --json        prints JSON

Games: ball, kite`,
  ]);
});
