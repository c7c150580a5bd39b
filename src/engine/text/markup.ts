import type { Run, TextStyle } from './flow';

/** The base style of the text, with the size and weight that tags may have overridden. */
type StyleOf = (size?: number, bold?: boolean) => TextStyle;

interface Tag {
  readonly name: string;
  /** The value directly after the name, as in `<color=#fff>`. */
  readonly value: string;
  readonly attributes: Readonly<Record<string, string>>;
}

/**
 * Tolerates the spaces that translators add, as in `<outline color=#000000 width = 3 >` and `</outline >`.
 */
const TAG = /<\s*(\/?)\s*([a-z]+)\s*(?:=\s*("[^"]*"|'[^']*'|[^\s<>]+))?([^<>]*?)\/?\s*>/gi;
const ATTRIBUTE = /([a-z]+)\s*=\s*("[^"]*"|'[^']*'|[^\s"'<>]+)/gi;
const ENTITIES: Record<string, string> = { '&lt;': '<', '&gt;': '>', '&quot;': '"', '&amp;': '&' };
const SHORT: Record<string, string> = { c: 'color' };

const bare = (value = '') => value.replace(/^["']|["']$/g, '');
const plain = (text: string) => text.replace(/&(?:lt|gt|quot|amp);/g, (entity) => ENTITIES[entity]);

function tagOf(name: string, value: string | undefined, rest: string): Tag {
  const attributes = [...rest.matchAll(ATTRIBUTE)].map(([, key, one]) => [key.toLowerCase(), bare(one)]);
  return { name, value: bare(value), attributes: Object.fromEntries(attributes) };
}

function runOf(text: string, open: readonly Tag[], styleOf: StyleOf): Run {
  const last = (name: string) => open.findLast((tag) => tag.name === name);
  const outline = last('outline');
  const bold = last('b') || outline ? true : undefined;
  const style = styleOf(Number(last('size')?.value) || undefined, bold);
  return {
    text,
    style: {
      ...style,
      color: last('color')?.value ?? null,
      outline: outline ? (outline.attributes.color ?? '#000000') : style.outline,
      // The tag gives the visible width, which is half of the stroke.
      outlineWidth: outline ? 2 * Number(outline.attributes.width ?? 1) : style.outlineWidth,
      italic: Boolean(last('i')),
      underline: Boolean(last('u')),
    },
  };
}

export const withoutMarkup = (source: string): string => plain(source.replace(TAG, ''));

/** Parses rich-text markup. Unknown tags are dropped, and anything that isn't a tag is text. */
export function parseMarkup(source: string, styleOf: StyleOf): Run[] {
  const runs: Run[] = [];
  let open: Tag[] = [];
  let read = 0;
  const say = (text: string) => {
    if (text) runs.push(runOf(plain(text), open, styleOf));
  };
  for (const match of source.matchAll(TAG)) {
    const [whole, closing, written, value, rest] = match;
    say(source.slice(read, match.index));
    read = match.index + whole.length;
    const name = SHORT[written.toLowerCase()] ?? written.toLowerCase();
    if (closing) {
      const last = open.findLast((tag) => tag.name === name);
      open = open.filter((tag) => tag !== last);
    } else if (name === 'br') say('\n');
    else {
      const tag = tagOf(name, value, rest);
      if (name === 'img') runs.push(pictureOf(tag, runOf('', open, styleOf)));
      else open = [...open, tag];
    }
  }
  say(source.slice(read));
  return runs;
}

/** An image's height defaults to the font size. */
function pictureOf({ attributes }: Tag, run: Run): Run {
  const height = Number(attributes.height) || run.style.size;
  const width = Number(attributes.width) || height;
  return { ...run, picture: { path: attributes.src ?? '', width, height } };
}
