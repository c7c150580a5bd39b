import type { FontFile } from '@/engine/draw/fonts';

const lists = import.meta.glob<FontFile[]>('/.content/fonts/fonts.json', { eager: true, import: 'default' });
const addresses = import.meta.glob<string>('/.content/fonts/*.woff2', {
  eager: true,
  import: 'default',
  query: '?url&no-inline',
});

/** The fonts of the game, cut to the characters of its texts. */
export const fonts: FontFile[] = Object.values(lists)
  .flat()
  .map((font) => ({ ...font, file: addresses[`/.content/fonts/${font.file}`] }));
