/** The interface's colours: highlight, base, lip, and the outline of text on them. */
export const TONES = {
  sun: ['#FFE878', '#FFC31F', '#F58A0B', '#9A4300'],
  sky: ['#8BDCFF', '#2F9BF7', '#1765C4', '#0D3B86'],
  leaf: ['#B6F27A', '#46C443', '#1E8A3C', '#0E5730'],
  coral: ['#FF9A94', '#F7475F', '#B81D48', '#6E0F37'],
  off: ['#DCE3EA', '#B4C0CC', '#8B9AAB', '#5A6878'],
  q0: ['#F2F7FA', '#BFCEDA', '#94A8B9', '#4B6074'],
  q1: ['#D6FFC4', '#62D46A', '#2A9E50', '#0F5F3A'],
  q2: ['#CDEFFF', '#56A9FF', '#2471D8', '#103F8C'],
  q3: ['#F0DCFF', '#B073FF', '#7A3BD9', '#431590'],
  q4: ['#FFEFC0', '#FFA93C', '#E06E12', '#853200'],
  q5: ['#FFDCD2', '#FF6470', '#CB2A4F', '#6E0F37'],
  lock: ['#DDE8EE', '#A9BCC9', '#7E95A6', '#3C5366'],
  paper: ['#FFFDF7', '#F8EDDD', '#E6D0B8', '#6B5A8E'],
  cream: ['#FFFBE3', '#FFE594', '#F3C04F', '#8F3D00'],
  ice: ['#E9F8FF', '#9FDBFF', '#6FB9EC', '#0D3B86'],
  tray: ['#1C9AA2', '#0C6C7C', '#0C6C7C', '#0A5F6E'],
  skin: ['#FFD9B5', '#F8AE7E', '#E38F5F', '#8C3A22'],
  pink: ['#FF9DB3', '#F75579', '#C92A5B', '#7A0F3E'],
  mint: ['#8FF0D6', '#2CC9B0', '#0E938C', '#07535C'],
  lilac: ['#F2E6F9', '#DCC9EF', '#BCA3DA', '#5A3E8E'],
  blue: ['#9FE0FF', '#3E9BFF', '#1F68CF', '#0D3B86'],
  gold: ['#FFEF9A', '#FFC31F', '#E8860C', '#8F3D00'],
  tab: ['#0B6874', '#0F8790', '#2F9BA0', '#8F3D00'],
  tabOn: ['#FFF3A8', '#FFC935', '#F0960F', '#8F3D00'],
} as const;

export type Tone = keyof typeof TONES;

/** The outline colour for white text on an item of quality 0 to 5. */
export const qualityInk = (quality: number): string => (TONES[`q${quality}` as Tone] ?? TONES.q3)[3];

/** The name tags of the difficulties, by difficulty: filled with `color` and lettered in `ink`. */
export const DIFFICULTY_TAGS = [
  { name: '普通', color: '#71F158', ink: '#0E4A2C' },
  { name: '困难', color: '#D954FF', ink: '#3A0A4E' },
  { name: '地狱', color: '#FF5468', ink: '#4E0A18' },
] as const;
