import { ClipData, type Clip, type Moves } from '@/engine';

/** A clip that animates the node playing it. */
const clip = (title: string, len: number, moves: Moves, more: Partial<Clip> = {}) =>
  new ClipData(title, { len, keys: { '': moves }, ...more });

/**
 * The opacity of what opens. It doesn't fade in, because each of its images would be transparent by itself, so that the
 * ground showed through a panel and the panel through its cards. Only the frame before its first layout is hidden.
 */
const AT_ONCE = '0 0, hold .01 1';

/** Shared node animations: `has(Animation, { clips: [clips.skill_in] })`. */
export const clips = {
  /** Opening and closing animations of rows, tabs and popups. */
  common_in: clip('common_in', 0.3, { s: '0 0, out .16 1.1, .24 .97, .3 1', o: AT_ONCE }),
  common_out: clip('common_out', 0.18, { s: '0 1, out .06 1.06, in .18 .5', o: '.08 1, lin .18 0' }),
  window_in: clip('window_in', 0.3, { s: '0 .8, out .16 1.04, .3 1', o: AT_ONCE }),
  /** A popup's title ribbon drops into place and swings. */
  title_in: clip('title_in', 0.5, {
    y: '0 34, out .2 -3, .3 0',
    r: '.08 5, out .22 -3, .36 1.5, .5 0',
    o: AT_ONCE,
  }),
  /** A toast appears and stays long enough to be read. */
  toast: clip('toast', 1.7, {
    y: '0 -46, out .18 6, .28 0',
    s: '0 .7, out .16 1.05, .28 1',
    o: '0 0, lin .08 1',
  }),
  /** Choice cards: dealt, taken and discarded. */
  skill_in: clip('skill_in', 0.36, {
    y: '0 -70, out .2 8, .36 0',
    s: '0 .7, out .2 1.05, .36 1',
    r: '0 7, .2 -2, .36 0',
    o: '0 0, lin .08 1',
  }),
  skill_choose: clip('skill_choose', 0.5, {
    s: '0 1, out .08 .93, out .22 1.12, .32 1.08, in .5 .3',
    y: '.32 0, in .5 160',
    o: '.4 1, lin .5 0',
  }),
  skill_out: clip('skill_out', 0.22, { s: '0 1, in .22 .85', y: '0 0, in .22 -50', o: '0 1, lin .22 0' }),
  /** Chests: landing, idle and opening. The contents appear at 0.3 s. */
  box_in: clip('box_in', 0.5, {
    y: '0 240, in .18 0',
    sy: '0 1.12, .171 1.16, out .23 .7, .35 1.12, .5 1',
    sx: '0 .92, .171 .9, out .23 1.3, .35 .91, .5 1',
  }),
  box_idle: clip(
    'box_idle',
    2.4,
    {
      r: '1.6 0, 1.66 6, 1.74 -6, 1.82 6, 1.9 -6, 1.98 6, 2.06 0',
      sy: '1.5 1, 1.6 .94, 1.7 1.03, 2.1 1',
    },
    { loop: true },
  ),
  box_open: clip(
    'box_open',
    0.6,
    {
      sy: '0 1, .2 .74, out .32 1.25, .46 .94, .58 1',
      sx: '0 1, .2 1.16, out .32 .9, .46 1.04, .58 1',
      y: '.2 0, out .34 26, in .46 0',
    },
    { events: [[0.3, 'CallBack', 0]] },
  ),
};
