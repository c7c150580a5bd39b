/*
 * Checks how cell texts become typed values and back, how rows become a map by id, and how CSV
 * text is split, with malformed input in each part. The functions return their results directly,
 * so the tests need no setup and no order.
 */
import { expect, test } from 'vitest';
import { ExcelUtil, itemData } from '@/excel';

/**
 * Taken off the class like this, the functions run without `this` and must not depend on it.
 */
const { convert, dataTypeConvert, excelToArray, excelToObject, getSameData, valueToString } = ExcelUtil;

test.each([
  ['number', '', 0],
  ['number', '16,384', NaN],
  ['number', '3E+12', 3e12],
  ['number[]', '3, 3,,5', [3, 3, 0, 5]],
  ['number[]', '', []],
  ['number[][]', '1,2;;3', [[1, 2], [], [3]]],
  ['string[]', '', ['']],
  ['itemData', '1001,100', new itemData(1001, 100)],
  ['itemData', '7', null],
  ['itemData[]', '1,2,2;3,2;', [new itemData(1, 2, 2), new itemData(3, 2), null]],
  ['boolean', 'FALSE', false],
  ['boolean', '2', true],
  ['Vec2', '4', { x: 0, y: 0 }],
  ['Color', '2eaeff80', { r: 46, g: 174, b: 255, a: 128 }],
  ['Color', 'fff', { r: 0, g: 0, b: 0, a: 255 }],
  ['unheard of', 'x', 'x'],
])('parses a %s cell with "%s"', (type, text, value) => {
  // `toEqual` ignores classes, so plain objects can describe vectors and colours.
  expect(dataTypeConvert(text, type)).toEqual(value);
});

test.each([
  ['number[][]', '1,2;3,4'],
  ['itemData[]', '1,2;3,4'],
  ['Vec2[]', '1,2;3,4'],
  ['Color[]', '2eaeff,000000'],
  ['boolean[]', '1,0'],
  ['string[]', 'a,b'],
])('a %s value survives a round trip', (type, text) => {
  expect(valueToString(type, dataTypeConvert(text, type))).toBe(text);
});

test('rows are sorted by id, short rows are padded, and rows without a numeric id are skipped', () => {
  // Integer-like keys are listed in ascending order before others, hence 2, 10 and then `1b`,
  // whose id reads as 1. Rows `0` and `x` give no entry.
  const rows = { '10': ['10', 'ten'], x: ['x'], '2': ['2'], '0': ['0'], '1b': ['1', 'one', 'more'] };
  const table = convert({ header: ['id', 'text'], rows }, { id: 'number', text: 'string' })!;
  expect([...table]).toEqual([
    [2, { id: 2, text: '' }],
    [10, { id: 10, text: 'ten' }],
    [1, { id: 1, text: 'one' }],
  ]);
  expect(convert('no table', {})).toBe(null);
});

test('CSV: quotes, line breaks and stray text after a field', () => {
  // The final `lost` has no line break after it and yields no row.
  expect(excelToArray('a,"b, ""c""\nd"x,\r\n"",e\n"open"",f\nlost')).toEqual([
    ['a', 'b, "c"\nd', ''],
    ['', 'e'],
    ['', 'f'],
  ]);
  // Of two rows with id 2 the later wins, and the row with `##1` is left out.
  const objects = excelToObject('id,text\n2,b\n1,a\n3,##1\n2,c\n');
  expect([...convert(objects, { id: 'number' })!.values()]).toEqual([
    { id: 1, text: 'a' },
    { id: 2, text: 'c' },
  ]);
});

test('filtering rows compares a number with its text, and never matches 0', () => {
  const rows = [
    { type: 1, code: '77' },
    { type: 0, code: '77' },
    { type: 1, code: '' },
  ];
  expect(getSameData(rows, 'type', '1', 'code', '77')).toEqual([rows[0]]);
  expect(getSameData(rows, 'type', 0)).toEqual([]);
});
