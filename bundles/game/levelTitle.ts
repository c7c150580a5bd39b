import { has, Layout, node, type NodeSpec, type Place } from '@/engine';
import { FitWidth } from '@/ui/FitWidth';
import { DIFFICULTY_TAGS } from '@/ui/tones';
import { LevelTitle } from '@/battle/ui/LevelTitle';
import { capsule, text } from '../kit/ui';

const TAG_SIZE = { w: 88, h: 34 };

const difficulty = ({ name, color, ink }: (typeof DIFFICULTY_TAGS)[number]): NodeSpec =>
  capsule(
    name,
    color,
    TAG_SIZE,
    text('name', name, 21, { y: 1, w: TAG_SIZE.w - 12, h: 30, color: ink, bold: true }),
  );

/** One tag per difficulty, of which `LevelTitle` shows the current one. */
export const difficultyTags = (place: Place = {}): NodeSpec =>
  node('nanDuTitle', { ...TAG_SIZE, ...place }, ...DIFFICULTY_TAGS.map(difficulty));

/** The current level's name and difficulty on one line, at most `w` wide. */
export const levelTitle = ({ w }: { w: number }, color: string): NodeSpec =>
  node(
    'name',
    { w: 0, h: 40 },
    has(LevelTitle),
    has(Layout, { grow: true, spacingX: 12 }),
    has(FitWidth, { width: w }),
    text('levelLb', '第几关', 28, { color }),
    difficultyTags(),
  );
