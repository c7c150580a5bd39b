/*
 * Checks the helpers for random draws, lists, texts, time, deep copies and Base64. The generator
 * is seeded before each test, so even the statistical checks repeat exactly. Language and time
 * zone are global, so the tests that change them register a reset that also runs after a failure.
 */
import { beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest';
import { clock, random, Text } from '@/engine';
import { findMin, groupBy, removeAll } from '@/core/Array.ext';
import { ArrayUtils } from '@/core/ArrayUtils';
import { Base64Utils } from '@/core/Base64Utils';
import { CommonUtils } from '@/core/CommonUtils';
import { LogMgr } from '@/core/LogMgr';
import { ObjectUtils } from '@/core/ObjectUtils';
import { StringUtils } from '@/core/StringUtils';
import { TimeUtils } from '@/core/TimeUtils';

beforeEach(() => random.seed(1));

describe('random draws', () => {
  const third = 1 / 3;

  // A row gives a draw and the expected share of each outcome, keyed by its text. Among the
  // weights -2, 2.5 and 1, the first counts as 0 and the second as 3, so b gets 3/4. Swapped
  // bounds are accepted, as in limit(4, 2), and randomNumBoth favours the middle: 2 comes up twice
  // as often as 1 or 3.
  test.each<[string, () => unknown, Record<string, number>]>([
    [
      'randomArray',
      () => ArrayUtils.randomArray(2, 1, 3).sort(),
      { '1,2': third, '1,3': third, '2,3': third },
    ],
    ['randomArrayOne', () => ArrayUtils.randomArrayOne(['a', 'b']), { a: 0.5, b: 0.5 }],
    [
      'randomArrayOneProb',
      () => ArrayUtils.randomArrayOneProb([...'abc'], [-2, 2.5, 1]),
      { b: 0.75, c: 0.25 },
    ],
    ['randomArrayOneProb without weight', () => ArrayUtils.randomArrayOneProb(['a'], [0]), { undefined: 1 }],
    ['getWeightRandom', () => ArrayUtils.getWeightRandom([1, 0, 3]), { 0: 0.25, 2: 0.75 }],
    ['shuffle', () => ArrayUtils.shuffle([1, 2, 3]).indexOf(1), { 0: third, 1: third, 2: third }],
    ['limit', () => Math.floor(CommonUtils.limit(4, 2)), { 2: 0.5, 3: 0.5 }],
    ['limitInteger', () => CommonUtils.limitInteger(-1, 1), { '-1': third, 0: third, 1: third }],
    ['getRandomInt', () => CommonUtils.getRandomInt(1, -1), { '-1': third, 0: third, 1: third }],
    ['randomNumBoth', () => CommonUtils.randomNumBoth(1, 3), { 1: 0.25, 2: 0.5, 3: 0.25 }],
  ])('%s', (_, draw, expected) => {
    const DRAWS = 6000;
    const drawn = groupBy(Array.from({ length: DRAWS }, draw), String);
    // The outcomes must match exactly, so a single draw of something with weight 0 fails even
    // though its share would be tiny.
    expect([...drawn.keys()].sort()).toEqual(Object.keys(expected).sort());
    // For 6000 draws the standard deviation of a share is at most the root of 0.25 / 6000, about
    // 0.0065, so 0.025 leaves almost four of them.
    for (const [key, all] of drawn) expect(Math.abs(all.length / DRAWS - expected[key])).toBeLessThan(0.025);
  });

  test('mismatched weights return nothing and log an error', () => {
    const error = vi.spyOn(LogMgr, 'error').mockImplementation(() => {});
    expect([ArrayUtils.randomArrayOneProb(['a', 'b'], [1]), error.mock.calls.length]).toEqual([undefined, 1]);
  });
});

test('a pattern is found wherever its cells lie on equal ones', () => {
  const grid = [
    [1, 0, '1'],
    [7, 1, 0],
    [1, 7, 1],
  ];
  const found = (pattern: number[][]) =>
    ArrayUtils.matchPerfectOverlap(grid, pattern).map((cells) => cells.map(({ x, y }) => `${x}${y}`).join());
  // In a pattern, 0 fits anything and is not reported: below the match at 00 lies a 7. The text
  // '1' equals 1, which gives 02, where x is the row and y the column. The ones in the last row
  // have no room for the pattern's second row.
  expect(found([[1], [0]])).toEqual(['00', '02', '11']);
  expect(
    found([
      [1, 0],
      [0, 1],
    ]),
  ).toEqual(['00,11', '11,22']);
  // Four columns do not fit into three, so even a pattern of zeros finds nothing.
  expect(found([[0, 0, 0, 0]])).toEqual([]);
});

test('list helpers modify in place and keep the other elements', () => {
  const list = [5, 2, 2, 8, 3, 3];
  // The returned 3 is the number of removed elements, here 2, 2 and 8.
  expect([removeAll(list, (n) => n % 2 === 0), list]).toEqual([3, [5, 3, 3]]);
  // In a tie the first element wins: 'a' and 'c' both have length 1.
  expect([findMin(['bb', 'a', 'c'], (one) => one.length), findMin([], Number)]).toEqual(['a', undefined]);
});

describe('texts', () => {
  // The functions are taken off their classes, so they must work without this.
  const { formatMoney, arabicToChinese } = StringUtils;
  const { formatNumberWithChineseUnit, replaceSymbols } = CommonUtils;

  test('numbers', () => {
    const money = ['1.5', '9999', '1.13万', '9999.99万', '1.50亿'];
    // Digits are cut, not rounded: 99,999,999 gives 9999.99万 and not 10000.00万. The arrow function
    // keeps map's index from arriving as a second argument.
    expect([1.5, 9999, 11_300, 99_999_999, 15e7].map((n) => formatMoney(n))).toEqual(money);
    const short = ['9999', '1.2W', '1.5W', '10.0W', '1.2E'];
    // With a unit this one rounds: 14,500 becomes 1.5W and 99,999 becomes 10.0W. Below 10,000 the
    // fraction is cut.
    expect([9999.9, 12_345, 14_500, 99_999, 123_456_789].map(formatNumberWithChineseUnit)).toEqual(short);
    // 10 and 11 drop the leading 一, while 110 and 10,010 keep it before 十. 100,000 comes back in
    // digits.
    const spelt = '零 十 十一 二十 一百零五 一百一十 一千零一 一万零一十 100000';
    expect([0, 10, 11, 20, 105, 110, 1001, 10_010, 100_000].map(arabicToChinese).join(' ')).toBe(spelt);
  });

  test('only simplified Chinese spells its numbers', () => {
    Text.speak('hk', (text) => text);
    onTestFinished(() => Text.speak('zh', (text) => text));
    expect(arabicToChinese(15)).toBe('15');
  });

  test('values are inserted literally', () => {
    // '$&' has a special meaning in a replacement string, and the inserted '#' looks like another
    // placeholder; both must stay as they are. The third '#' has no value left and remains.
    expect(replaceSymbols('# of # and #', '#', ['$&#', 0])).toBe('$&# of 0 and #');
  });
});

describe('time', () => {
  test('countdowns', () => {
    const { secondsToDate, formatTimestamp, MM_SS } = TimeUtils;
    // The largest unit takes the overflow: 90,061 seconds are 25 hours and 61 seconds, and 3725
    // seconds are 62 minutes and 5 seconds.
    expect([secondsToDate(90_061), secondsToDate(3725, MM_SS)]).toEqual(['25:01:01', '62:05']);
    // formatTimestamp takes milliseconds and cuts the last 999. Unlike secondsToDate, it drops the
    // hour when asked for minutes and seconds.
    expect([formatTimestamp(3_725_999), formatTimestamp(3_725_999, MM_SS)]).toEqual(['01:02:05', '02:05']);
  });

  test('calendar helpers work on a daylight-saving night', () => {
    vi.stubEnv('TZ', 'Europe/Berlin');
    onTestFinished(() => void vi.unstubAllEnvs());
    // Months count from 0, so 6 is July. Days below 1 run back into June: 0 is June 30 and -3 is
    // June 27.
    const july = (day: number, hour = 0) => new Date(2027, 6, day, hour, 30, 5).getTime();
    clock.setDate(july(1));
    // January to June have 181 days in 2027, so July 1 is day 182. From 0:30:05 there are 23:29:55
    // left until midnight.
    expect([TimeUtils.getTodayOfYear(), TimeUtils.getDistanceToMidnight()]).toEqual([182, '23:29:55']);
    expect([TimeUtils.timeStampToDate(july(1)), TimeUtils.getNowTimeShow()]).toEqual([
      '2027年7月1日',
      '0:30:5',
    ]);
    // July 1, 2027 is a Thursday and weeks start on Sunday, so its week runs from June 27 to July
    // 3. The four times lie just outside and inside both ends.
    const others = [july(-4, 23), july(-3), july(3, 23), july(4)];
    expect(others.map((other) => TimeUtils.areInSameWeek(july(1), other))).toEqual([
      false,
      true,
      true,
      false,
    ]);
  });
});

test('a deep copy keeps classes, cycles and shared references, and shares nothing with its source', () => {
  const shared = { n: 1 };
  class Box {
    self = this;
    pair = [shared, shared];
    byName = new Map([['first', shared]]);
    /**
     * Object(false) is a Boolean object, not a primitive, so it needs a copy of its own like the
     * set, the date and the pattern.
     */
    rest = [new Set([this.pair]), new Date(5), /a/g, Object(false)];
  }
  const box = new Box();
  const copy = ObjectUtils.deepCopy(box);
  expect(copy).toStrictEqual(box);
  expect(copy.self).toBe(copy);
  // The three references in the copy must lead to one new object; together with the original that
  // makes 2.
  expect(new Set([...copy.pair, copy.byName.get('first'), shared]).size).toBe(2);
  expect(copy.rest.filter((one, i) => one === box.rest[i])).toEqual([]);
});

test('Base64 decodes correctly regardless of line breaks and padding', () => {
  // Lengths 0 to 3 cover the possible paddings, and 256 brings in every byte value.
  for (const length of [0, 1, 2, 3, 256]) {
    const bytes = Uint8Array.from({ length }, (_, i) => 255 - i);
    const text = Buffer.from(bytes).toString('base64');
    // The last form puts a line break and a space after every three characters, so breaks fall
    // inside the groups of four that encode three bytes.
    for (const form of [text, text.replaceAll('=', ''), text.replace(/.../g, '$&\n ')]) {
      expect(Base64Utils.base64ToUint8Array(form)).toEqual(bytes);
    }
  }
});
