import { LevelTitle } from '@/battle/ui/LevelTitle';
import { has, Layout, node, type NodeSpec } from '@/engine';
import { FitWidth } from '@/ui/FitWidth';
import { capsule, text } from '../kit/ui';

const difficulty = (string: string, color: string, ink: string): NodeSpec =>
  capsule(
    string,
    color,
    { w: 76, h: 34 },
    text('name', string, 21, { y: 1, w: 64, h: 30, color: ink, bold: true }),
  );

/** The current level's name and difficulty on one line, at most `w` wide. */
export const levelTitle = ({ y = 0, w }: { y?: number; w: number }, color: string): NodeSpec =>
  node(
    'name',
    { y, w: 0, h: 40 },
    has(LevelTitle),
    has(Layout, { grow: true, spacingX: 12 }),
    has(FitWidth, { width: w }),
    text('levelLb', '第几关', 28, { color }),
    node(
      'nanDuTitle',
      { w: 76, h: 34 },
      difficulty('普通', '#71F158', '#0E4A2C'),
      difficulty('困难', '#D954FF', '#3A0A4E'),
      difficulty('地狱', '#FF5468', '#4E0A18'),
    ),
  );
