import type { FontFile } from '@/engine/draw/fonts';

const lists = import.meta.glob<FontFile[]>('/.content/fonts/fonts.json', { eager: true, import: 'default' });
const addresses = import.meta.glob<string>('/.content/fonts/*.woff2', {
  eager: true,
  import: 'default',
  query: '?url&no-inline',
});

/** The game's fonts, subset to the characters that its texts use. */
export const fonts: FontFile[] = Object.values(lists)
  .flat()
  .map((font) => ({ ...font, file: addresses[`/.content/fonts/${font.file}`] }));
