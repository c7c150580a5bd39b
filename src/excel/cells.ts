/*
 * Converts the text of table cells into typed values and back. Parsers build on one another:
 * nested lists split at semicolons, then hand each part to a parser that splits at commas.
 * `readers` and `writers` collect the functions by cell type, and their mapped types make the
 * compiler demand an entry for every key of `CellValues`. Malformed text doesn't throw; it yields
 * a fallback, null or NaN.
 */
import { itemData } from './itemData';

export interface Vec2 {
  x: number;
  y: number;
}

/** Red, green, blue and alpha, 0 to 255 each. */
export interface CellColor {
  r: number;
  g: number;
  b: number;
  a: number;
}

/** The cell types, and the value that each one is parsed to. */
export interface CellValues {
  string: string;
  'string[]': string[];
  number: number;
  'number[]': number[];
  'number[][]': number[][];
  Vec2: Vec2;
  'Vec2[]': Vec2[];
  Color: CellColor;
  'Color[]': CellColor[];
  /** null if the cell has fewer than two numbers. */
  itemData: itemData | null;
  /** Never contains null: the content check rejects lists with an empty entry. */
  'itemData[]': itemData[];
  boolean: boolean;
  'boolean[]': boolean[];
}

export type CellType = keyof CellValues;

/**
 * Without the empty check, '' would split into one empty part, and a number list would become [0].
 * `map` also passes the index, so `read` must ignore extra arguments; `parseInt` would take it as
 * a radix.
 */
const split = <T>(text: string, separator: string, read: (part: string) => T): T[] =>
  text === '' ? [] : text.split(separator).map(read);

/**
 * An empty part counts as 0, so '1,,3' gives [1, 0, 3].
 */
export const stringToNumberArr = (text: string): number[] => split(text, ',', Number);

export const stringToNumberArrArr = (text: string): number[][] => split(text, ';', stringToNumberArr);

export function stringToVec(text: string): Vec2 {
  const numbers = stringToNumberArr(text);
  return numbers.length < 2 ? { x: 0, y: 0 } : { x: numbers[0], y: numbers[1] };
}

export const stringToVecArr = (text: string): Vec2[] => split(text, ';', stringToVec);

/**
 * Hex digits without a prefix: 'ff8000' gives 255, 128, 0 and alpha 255, and 'ff800080' has alpha
 * 128. Shorter text gives opaque black.
 */
export function stringToColor(text: string): CellColor {
  if (text.length < 6) return { r: 0, g: 0, b: 0, a: 255 };
  const pair = (at: number) => parseInt(text.slice(at, at + 2), 16);
  return { r: pair(0), g: pair(2), b: pair(4), a: text.length > 6 ? pair(6) : 255 };
}

export const stringToColorArr = (text: string): CellColor[] => split(text, ',', stringToColor);

/**
 * '3,10' leaves `extent` undefined, so the constructor doesn't create that field.
 */
export function stringToItem(text: string): itemData | null {
  const [key, value, extent] = stringToNumberArr(text);
  return value === undefined ? null : new itemData(key, value, extent);
}

export const stringToItemArr = (text: string): itemData[] => split(text, ';', stringToItem) as itemData[];

export const stringToBoolean = (text: string): boolean =>
  text !== '' && text !== '0' && text.toLowerCase() !== 'false';

export const stringTpBooleanArr = (text: string): boolean[] => split(text, ',', stringToBoolean);

/**
 * An empty cell becomes 0 as a number and [''] as a 'string[]', while the other lists become
 * empty.
 */
export const readers: { [K in CellType]: (text: string) => CellValues[K] } = {
  string: (text) => text,
  'string[]': (text) => text.split(','),
  number: Number,
  'number[]': stringToNumberArr,
  'number[][]': stringToNumberArrArr,
  Vec2: stringToVec,
  'Vec2[]': stringToVecArr,
  Color: stringToColor,
  'Color[]': stringToColorArr,
  itemData: stringToItem,
  'itemData[]': stringToItemArr,
  boolean: stringToBoolean,
  'boolean[]': stringTpBooleanArr,
};

const writeVec = ({ x, y }: Vec2) => `${x},${y}`;
/**
 * Padding keeps each channel two digits wide, as the parser reads by position: 5 becomes '05'.
 * Alpha isn't written, so it reads back as 255.
 */
const writeColor = ({ r, g, b }: CellColor) =>
  [r, g, b].map((part) => part.toString(16).padStart(2, '0')).join('');
const writeFlag = (value: boolean) => (value ? '1' : '0');
const writePair = (item: itemData) => `${item.key},${item.value}`;

/** Formats items as pairs, omitting `extent`. */
export const itemToStr = (items: readonly itemData[]): string => items.map(writePair).join(';');

/** Formats an item, including `extent` if it is set. */
export const itemToString = (item: itemData): string =>
  item.extent ? `${writePair(item)},${item.extent}` : writePair(item);

/**
 * Unlike `itemToStr`, keeps each nonzero `extent`, as in '1,2,3;4,5'.
 */
export const itemArrToString = (items: readonly itemData[]): string => items.map(itemToString).join(';');

export const writers: { [K in CellType]: (value: CellValues[K]) => string } = {
  string: (text) => text,
  'string[]': (texts) => texts.join(','),
  number: String,
  'number[]': (numbers) => numbers.join(','),
  'number[][]': (lists) => lists.map((list) => list.join(',')).join(';'),
  Vec2: writeVec,
  'Vec2[]': (list) => list.map(writeVec).join(';'),
  Color: writeColor,
  'Color[]': (list) => list.map(writeColor).join(','),
  itemData: (item) => (item ? writePair(item) : ''),
  'itemData[]': itemToStr,
  boolean: writeFlag,
  'boolean[]': (list) => list.map(writeFlag).join(','),
};
