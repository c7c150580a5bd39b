import { TONES } from '@/ui/tones';

/** The colours of icon frames: highlight, base, lip, and the outline of the number. */
export const ICON_TONES = {
  grey: TONES.q0,
  green: TONES.q1,
  blue: TONES.q2,
  purple: TONES.q3,
  orange: TONES.q4,
  red: TONES.q5,
  mint: ['#DDFBF1', '#4FDCC2', '#0E938C', '#07535C'],
  gold: TONES.gold,
  pink: ['#FFE0EE', '#FF8CC0', '#DB3A92', '#79145F'],
  night: ['#8C7BF0', '#45359C', '#2B1A6A', '#1B0F45'],
} as const;

export type IconTone = keyof typeof ICON_TONES;

/** Square in the tray, round on a wheel or under a bowl, and a lid on the pill box. */
export type FrameShape = 'tray' | 'round' | 'lid';

const LEVEL_TONES = ['grey', 'green', 'blue', 'purple', 'orange', 'red', 'mint'] as const;

/** The colours of the levels 1 to 64 repeat from level 128 on. */
export const levelTone = (level: number): IconTone =>
  LEVEL_TONES[Math.round(Math.log2(level)) % LEVEL_TONES.length];

export const framePath = (shape: FrameShape, tone: IconTone): string =>
  `lunPanGame/texture/frame/${shape}_${tone}`;

export const itemPath = (name: string): string => `lunPanGame/texture/ui/${name}`;
