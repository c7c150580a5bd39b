/*
 * Paints a wall of drawers, then the shelf area with its jars, then the counter, back to front in
 * one scene, with a helper that places a drawer from its index.
 */
import { circle, glow, line, linear, opacity, rect, times } from '../shapes';
import { band, jar, LEFT, RIGHT, scene } from './decor';

const DRAWER_COLUMNS = 12;
/**
 * Three of the seven rows start above y = 0. The last row's faces end at 316, where the band from
 * 314 is painted over them.
 */
const DRAWER_ROWS = 7;

function drawer(i: number): string {
  // For i = 40 the column is 4 and the row 3, which gives x = 188 and y = 0.
  const x = ((i % DRAWER_COLUMNS) - 2) * 94;
  const y = (Math.floor(i / DRAWER_COLUMNS) - 3) * 80;
  return (
    rect(x + 4, y + 4, 86, 72, 10, '#fff', opacity(0.13)) +
    rect(x + 33, y + 36, 28, 8, 4, '#FFE9A8', opacity(0.4))
  );
}

/** A pharmacy counter. */
export const pharmacy = () =>
  scene(
    band(0, 330, 'url(#w)') +
      times(DRAWER_COLUMNS * DRAWER_ROWS, drawer) +
      band(318, 430, 'url(#t)') +
      band(314, 10, '#fff', opacity(0.8)) +
      times(6, (i) => line(`M${LEFT} ${370 + i * 66} H${RIGHT}`, '#C98F5A', 2, opacity(0.25))) +
      jar(290, 318, 1, '#FF9DB3', 0.8) +
      jar(460, 318, 0.85, '#FFD65C', 0.8) +
      jar(-60, 318, 1.1, '#9FE0FF', 0.8) +
      jar(810, 318, 1, '#FF9DB3', 0.8) +
      band(742, 592, 'url(#c)') +
      band(734, 18, '#C98F5A') +
      band(752, 12, '#06343C', opacity(0.3)) +
      circle(375, 850, 230, 'url(#g)'),
    linear('w', ['#1E8A6E', '#5CC9A0']) +
      linear('t', ['#FFF0D2', '#F5D8A8']) +
      linear('c', ['#1C9A86', '#0B5A5E']) +
      glow('g', '#DDFBF1', 0.35),
    '#0A4440',
  );
