/*
 * Merges subsetted TrueType pieces of one font into one file. Outlines and widths are concatenated; shared
 * tables (names, heights) come from the first piece.
 */

type Tables = Map<string, Buffer>;

interface Glyph {
  outline: Buffer;
  /** Advance width and left bearing. */
  metrics: Buffer;
}

/** If several fonts contain a character, the first one wins. */
export function joinFonts(fonts: Buffer[]): Buffer {
  const glyphs: Glyph[] = [];
  const characters = new Map<number, number>();
  for (const font of fonts) {
    const tables = readTables(font);
    const own = readGlyphs(tables);
    // Glyph 0 is the missing-character glyph; only the first font's is kept.
    const first = glyphs.length === 0 ? 0 : glyphs.length - 1;
    // Maps a glyph id of this font to its place in the joined list. After a first font with 5
    // glyphs, `first` is 4, so glyph 1 of the second font becomes 5. Glyph 0 maps to the shared
    // one.
    const moved = (id: number) => (id === 0 ? 0 : first + id);
    for (const [id, glyph] of own.entries()) {
      if (id > 0 || first === 0) glyphs.push({ ...glyph, outline: renumber(glyph.outline, moved) });
    }
    for (const [code, id] of readCharacters(tables.get('cmap')!)) {
      if (!characters.has(code)) characters.set(code, moved(id));
    }
  }
  return write(readTables(fonts[0]), glyphs, characters);
}

/** Returns the characters of a TrueType font as one string. */
export const charactersIn = (font: Buffer): string =>
  String.fromCodePoint(
    ...new Set(Array.from(readCharacters(readTables(font).get('cmap')!), ([code]) => code)),
  );

/**
 * Reads the table directory: 16-byte records from byte 12, each with a tag, a checksum, an offset
 * and a length. The tables are views into the font's buffer, so they must be copied before they
 * are changed.
 */
function readTables(font: Buffer): Tables {
  const tables: Tables = new Map();
  for (let i = 0; i < font.readUInt16BE(4); i++) {
    const record = 12 + 16 * i;
    const start = font.readUInt32BE(record + 8);
    const length = font.readUInt32BE(record + 12);
    tables.set(font.toString('latin1', record, record + 4), font.subarray(start, start + length));
  }
  return tables;
}

function readGlyphs(tables: Tables): Glyph[] {
  const count = tables.get('maxp')!.readUInt16BE(4);
  const long = tables.get('head')!.readInt16BE(50) === 1;
  const [loca, glyf, hmtx] = ['loca', 'glyf', 'hmtx'].map((name) => tables.get(name)!);
  const measured = tables.get('hhea')!.readUInt16BE(34);
  // The short format stores half of each offset, hence the doubling. There is one more entry than
  // glyphs, so `start(id + 1)` also works for the last glyph. Two equal offsets mean an empty
  // outline.
  const start = (id: number) => (long ? loca.readUInt32BE(4 * id) : 2 * loca.readUInt16BE(2 * id));
  return Array.from({ length: count }, (_, id) => {
    const metrics = Buffer.alloc(4);
    // The last advance width applies to all following glyphs, which store only their bearings.
    hmtx.copy(metrics, 0, 4 * Math.min(id, measured - 1), 4 * Math.min(id, measured - 1) + 2);
    // Glyphs with their own width take 4 bytes, the others 2. If 3 are measured, the bearing of
    // glyph 1 is at byte 6 and that of glyph 4 at 12 + 2 = 14.
    const bearing = id < measured ? 4 * id + 2 : 4 * measured + 2 * (id - measured);
    hmtx.copy(metrics, 2, bearing, bearing + 2);
    return { outline: glyf.subarray(start(id), start(id + 1)), metrics };
  });
}

const [WORDS, SCALE, MORE, TWO_SCALES, MATRIX] = [1, 8, 0x20, 0x40, 0x80];

/** Composite glyphs refer to their components by id, so those ids must be updated. */
function renumber(outline: Buffer, moved: (id: number) => number): Buffer {
  // Only a negative contour count marks a composite glyph. An empty outline, such as that of a
  // space, has no count to read.
  if (outline.length === 0 || outline.readInt16BE(0) >= 0) return outline;
  // The outline is a view into the source font, which must stay unchanged.
  const copy = Buffer.from(outline);
  // The components follow the 10-byte glyph header. Starting with MORE makes the loop read the
  // first one.
  for (let at = 10, flags = MORE; flags & MORE;) {
    flags = copy.readUInt16BE(at);
    copy.writeUInt16BE(moved(copy.readUInt16BE(at + 2)), at + 2);
    // Skips flags and id, then two offsets of one or two bytes each, then the optional scale. With
    // the flags 0x21 (WORDS and MORE) the step is 4 + 4 = 8 bytes, so the next component starts at
    // 18.
    at += 4 + (flags & WORDS ? 4 : 2);
    at += flags & SCALE ? 2 : flags & TWO_SCALES ? 4 : flags & MATRIX ? 8 : 0;
  }
  return copy;
}

/**
 * Yields the pairs of each subtable in format 4 or 12 and skips other formats. A character can
 * come up once per subtable, so callers must cope with repeats.
 */
function* readCharacters(cmap: Buffer): Generator<[code: number, id: number]> {
  for (let i = 0; i < cmap.readUInt16BE(2); i++) {
    const table = cmap.subarray(cmap.readUInt32BE(8 + 8 * i));
    const format = table.readUInt16BE(0);
    if (format === 12) {
      for (let group = 0; group < table.readUInt32BE(12); group++) {
        const [from, to, id] = [0, 4, 8].map((part) => table.readUInt32BE(16 + 12 * group + part));
        for (let code = from; code <= to; code++) yield [code, id + code - from];
      }
    } else if (format === 4) yield* readSegments(table);
  }
}

/**
 * Format 4 keeps four parallel arrays, with 2 bytes of padding after the first. `size` is the
 * length of one array in bytes: for two segments it is 4, and the first segment's values are at
 * 14, 20, 24 and 28.
 */
function* readSegments(table: Buffer): Generator<[code: number, id: number]> {
  const size = table.readUInt16BE(6);
  for (let at = 14; at < 14 + size; at += 2) {
    const [to, from, delta] = [at, at + size + 2, at + 2 * size + 2].map((place) =>
      table.readUInt16BE(place),
    );
    const offsetAt = at + 3 * size + 2;
    const offset = table.readUInt16BE(offsetAt);
    // The last segment holds the end marker 0xFFFF, which isn't a character.
    for (let code = from; code <= to && code < 0xffff; code++) {
      // A nonzero offset counts in bytes from the place where it is stored itself.
      const named = offset === 0 ? code : table.readUInt16BE(offsetAt + offset + 2 * (code - from));
      // The sum wraps at 16 bits, which allows negative deltas: 0x41 + 0xFFC3 gives glyph 4.
      if (named !== 0) yield [code, (named + delta) & 0xffff];
    }
  }
}

function write(shared: Tables, glyphs: Glyph[], characters: Map<number, number>): Buffer {
  // Pads each outline to a multiple of 4 bytes: a length of 5 gets 3 more.
  const outlines = glyphs.map(({ outline }) => Buffer.concat([outline, Buffer.alloc(-outline.length & 3)]));
  const loca = Buffer.alloc(4 * (glyphs.length + 1));
  // Entry 0 stays zero, and each later entry is the end of a glyph. The write returns a position
  // above zero, so `&&` passes the new end on.
  outlines.reduce(
    (end, outline, id) => loca.writeUInt32BE(end + outline.length, 4 * (id + 1)) && end + outline.length,
    0,
  );
  const [head, hhea, maxp] = ['head', 'hhea', 'maxp'].map((name) => Buffer.from(shared.get(name)!));
  // Selects the long offset format, which the 4-byte entries of `loca` need.
  head.writeInt16BE(1, 50);
  // Each glyph now has its own width, so none relies on the last one being repeated.
  hhea.writeUInt16BE(glyphs.length, 34);
  maxp.writeUInt16BE(glyphs.length, 4);
  const post = Buffer.from(shared.get('post')!.subarray(0, 32));
  post.writeUInt32BE(0x00030000, 0); // without glyph names
  // The directory must be sorted by tag, and `pack` keeps the order given here. Capitals come
  // before small letters.
  return pack(
    new Map([
      ['OS/2', shared.get('OS/2')!],
      ['cmap', writeCharacters(characters)],
      ['glyf', Buffer.concat(outlines)],
      ['head', head],
      ['hhea', hhea],
      ['hmtx', Buffer.concat(glyphs.map(({ metrics }) => metrics))],
      ['loca', loca],
      ['maxp', maxp],
      ['name', shared.get('name')!],
      ['post', post],
    ]),
  );
}

/**
 * Writes one format 12 subtable in which each character is a group of its own: "A" as glyph 5
 * becomes 65, 65, 5. The groups must be in ascending order, hence the sorting.
 */
function writeCharacters(characters: Map<number, number>): Buffer {
  const sorted = [...characters].sort(([a], [b]) => a - b);
  const cmap = Buffer.alloc(12 + 16 + 12 * sorted.length);
  cmap.writeUInt16BE(1, 2);
  cmap.writeUInt32BE(0x0003000a, 4); // Windows, all of Unicode
  cmap.writeUInt32BE(12, 8);
  cmap.writeUInt16BE(12, 12);
  cmap.writeUInt32BE(cmap.length - 12, 16);
  cmap.writeUInt32BE(sorted.length, 24);
  for (const [i, [code, id]] of sorted.entries()) {
    for (const [part, value] of [code, code, id].entries()) cmap.writeUInt32BE(value, 28 + 12 * i + 4 * part);
  }
  return cmap;
}

function pack(tables: Tables): Buffer {
  const header = Buffer.alloc(12 + 16 * tables.size);
  header.writeUInt32BE(0x00010000, 0);
  header.writeUInt16BE(tables.size, 4);
  const parts = [header];
  let at = header.length;
  for (const [i, [name, data]] of [...tables].entries()) {
    header.write(name, 12 + 16 * i, 'latin1');
    header.writeUInt32BE(at, 20 + 16 * i);
    // The directory holds the length without the padding, which only moves the next table to a
    // multiple of 4.
    header.writeUInt32BE(data.length, 24 + 16 * i);
    const padded = Buffer.concat([data, Buffer.alloc(-data.length & 3)]);
    parts.push(padded);
    at += padded.length;
  }
  return Buffer.concat(parts);
}
