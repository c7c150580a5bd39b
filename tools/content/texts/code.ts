/* The Chinese texts that code and prefabs show. The text itself is the key of its translations. */
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { filesOf } from '../files';
import { hash } from '../kind';

export interface ShownText {
  text: string;
  /** File and line, or table and row. */
  place: string;
  /** Put together from parts, so that nobody can translate it: it wants a text with {1}, {2}. */
  composed?: boolean;
}

const CACHE = '.cache/texts.json';
const HAN = /[\u3400-\u9fff]/;

/** Texts for developers, wherever these are called. */
const UNSHOWN_CALLS = /^(console|log|fault|warn|error|Error|TypeError|LogMgr)$/;

interface Known {
  hash: string;
  texts: ShownText[];
}

/** Reads only the files that have changed since the last time. */
export async function textsOfCode(): Promise<ShownText[]> {
  const files = [...filesOf('src', /\.ts$/), ...filesOf('bundles', /^[^.]+\.ts$/)];
  const before = readCache();
  const now: Record<string, Known> = {};
  for (const file of files) {
    const source = readFileSync(file, 'utf8');
    const key = hash(source);
    const known = before[file];
    if (known?.hash === key) now[file] = known;
    else now[file] = { hash: key, texts: HAN.test(source) ? await textsIn(file, source) : [] };
  }
  const changed =
    files.some((file) => now[file] !== before[file]) || files.length !== Object.keys(before).length;
  if (changed) {
    mkdirSync('.cache', { recursive: true });
    writeFileSync(CACHE, JSON.stringify(now));
  }
  return Object.values(now).flatMap(({ texts }) => texts);
}

function readCache(): Record<string, Known> {
  try {
    return JSON.parse(readFileSync(CACHE, 'utf8')) as Record<string, Known>;
  } catch {
    return {}; // The first time, or half written: everything is read anew.
  }
}

/** A node of the syntax tree, as far as it is looked at here. */
interface Syntax {
  type: string;
  start: number;
  [part: string]: unknown;
}

const isSyntax = (value: unknown): value is Syntax =>
  typeof value === 'object' && value !== null && typeof (value as Syntax).type === 'string';

async function textsIn(file: string, source: string): Promise<ShownText[]> {
  const { parseSync } = await import('vite');
  const { program, errors } = parseSync(file, source);
  if (errors.length > 0) throw new Error(`${file}: ${errors[0].message}`);
  const texts: ShownText[] = [];
  const place = (at: number) => `${file}:${source.slice(0, at).split('\n').length}`;
  const visit = (syntax: Syntax): void => {
    if (syntax.type === 'Literal' && typeof syntax.value === 'string' && HAN.test(syntax.value)) {
      texts.push({ text: syntax.value, place: place(syntax.start) });
    }
    if (syntax.type === 'TemplateLiteral') {
      const parts = (syntax.quasis as { value: { cooked: string } }[]).map(({ value }) => value.cooked);
      const text = parts.reduce((whole, part, i) => `${whole}{${i}}${part}`);
      if (HAN.test(text)) texts.push({ text, place: place(syntax.start), composed: parts.length > 1 });
    }
    for (const [part, value] of Object.entries(syntax)) {
      if (isUnshown(syntax, part)) continue;
      for (const child of [value].flat()) if (isSyntax(child)) visit(child);
    }
  };
  visit(program as unknown as Syntax);
  return texts;
}

/** Types, names, what is compared with and what is logged is never seen by a player. */
function isUnshown(syntax: Syntax, part: string): boolean {
  switch (syntax.type) {
    case 'Property':
    case 'PropertyDefinition':
      return part === 'key';
    case 'MemberExpression':
      return part === 'property';
    case 'BinaryExpression':
      return /^[!=]==?$/.test(syntax.operator as string);
    case 'SwitchCase':
      return part === 'test';
    case 'TSEnumMember':
      return part === 'id';
    case 'CallExpression':
    case 'NewExpression':
      return part === 'arguments' && UNSHOWN_CALLS.test(rootName(syntax.callee as Syntax));
    default:
      return syntax.type.startsWith('TS') && /Type|Interface/.test(syntax.type);
  }
}

/** `LogMgr` of `LogMgr.log(...)`, `fault` of `fault(...)`. */
const rootName = (callee: Syntax): string =>
  callee.type === 'MemberExpression' ? rootName(callee.object as Syntax) : String(callee.name ?? '');
