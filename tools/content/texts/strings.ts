/* Finds the string literals in a source file. */
import { ContentError, placeIn } from '../files';

export interface Written {
  text: string;
  line: number;
  /** Not shown to players: the string is compared, logged or used as a key. */
  hidden?: boolean;
  /** Built from parts, which appear here as {1}, {2}. */
  composed?: boolean;
  /** The function that the string is passed to. */
  call?: string;
}

/** The fields of a syntax tree node that this file uses. */
interface Syntax {
  type: string;
  start: number;
  [part: string]: unknown;
}

const isSyntax = (value: unknown): value is Syntax =>
  typeof value === 'object' && value !== null && typeof (value as Syntax).type === 'string';

export async function stringsIn(file: string, source: string): Promise<Written[]> {
  const { parseSync } = await import('vite');
  const { program, errors } = parseSync(file, source);
  for (const { message, labels } of errors) {
    throw new ContentError(`${placeIn(file, source, labels[0]?.start)}: ${message}`);
  }
  const found: Written[] = [];
  const visit = (syntax: Syntax, context: Pick<Written, 'hidden' | 'call'>): void => {
    const written = textOf(syntax);
    if (written) {
      found.push({ ...written, ...context, line: source.slice(0, syntax.start).split('\n').length });
    }
    const call = /^(Call|New)Expression$/.test(syntax.type) ? nameOf(syntax.callee as Syntax) : undefined;
    for (const [part, value] of Object.entries(syntax)) {
      const hidden = context.hidden || isHidden(syntax, part) || undefined;
      const inside = part === 'arguments' ? { hidden, call } : { hidden };
      for (const child of [value].flat()) if (isSyntax(child)) visit(child, inside);
    }
  };
  visit(program as unknown as Syntax, {});
  return found;
}

function textOf(syntax: Syntax): { text: string; composed?: boolean } | null {
  if (syntax.type === 'Literal' && typeof syntax.value === 'string') return { text: syntax.value };
  if (syntax.type !== 'TemplateLiteral') return null;
  const parts = (syntax.quasis as { value: { cooked: string } }[]).map(({ value }) => value.cooked);
  const text = parts.reduce((whole, part, i) => `${whole}{${i}}${part}`);
  return parts.length > 1 ? { text, composed: true } : { text };
}

/** Strings passed to these callees are log messages or sound names, never displayed. */
const HIDDEN_CALLEES = /^(console|log|fault|warn|\w*Error|LogMgr)\b|\.play(Sound|Cue|Music)$/;

function isHidden(syntax: Syntax, part: string): boolean {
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
      return part === 'arguments' && HIDDEN_CALLEES.test(nameOf(syntax.callee as Syntax));
    default:
      return /^TS.*(Type|Interface)|^Import|^Export.*All/.test(syntax.type);
  }
}

/** Returns "console.log" for `console.log(...)`. A method called on a result gives only its own name. */
function nameOf(callee: Syntax): string {
  if (callee.type !== 'MemberExpression') return String(callee.name ?? '');
  return `${nameOf(callee.object as Syntax)}.${nameOf(callee.property as Syntax)}`;
}
