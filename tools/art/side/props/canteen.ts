/* Props of the takeaway arena. */
import {
  circle,
  ellipse,
  line,
  linear,
  opacity,
  outline,
  path,
  rect,
  svg,
  times,
  TONES,
  type Tone,
} from '../shapes';

/** A spatula, 40 x 84. */
export const spatula = (tone: Tone = 'gold') =>
  svg(
    40,
    84,
    rect(15, 34, 10, 48, 5, '#F7475F') +
      path('M3 8 Q3 2 9 2 H31 Q37 2 37 8 L34 34 Q33 42 20 44 Q7 42 6 34 Z', 'url(#s)') +
      line('M13 10 V30 M20 10 V32 M27 10 V30', TONES[tone][2], 3),
    linear('s', TONES[tone].slice(0, 2)),
  );

/** A bowl of rice, the canteen's currency, 64 x 64. */
export const meal = (tone: Tone = 'red') =>
  svg(
    64,
    64,
    line('M40 22 L58 3 M45 25 L62 10', '#C9803E', 3.5) +
      circle(18, 29, 11, '#FFF3DA') +
      circle(46, 29, 11, '#FFF3DA') +
      circle(32, 24, 15, '#FFFDF7') +
      ellipse(27, 19, 8, 5, '#FFB21E') +
      circle(40, 25, 3.5, '#5CCF4A') +
      circle(18, 27, 3, '#5CCF4A') +
      rect(21, 53, 22, 8, 3, TONES[tone][2]) +
      path('M3 31 H61 C61 48 48 57 32 57 C16 57 3 48 3 31 Z', 'url(#b)') +
      line('M12 38 Q14 46 22 49', '#fff', 3.5, opacity(0.7)),
    linear('b', TONES[tone].slice(1)),
  );

/** An empty packing table, 130 x 82. */
export const table = () =>
  svg(
    130,
    82,
    rect(16, 46, 13, 34, 5, '#B9713A') +
      rect(101, 46, 13, 34, 5, '#B9713A') +
      rect(2, 6, 126, 56, 16, '#1FA79B') +
      rect(2, 0, 126, 52, 16, '#8FEBD6') +
      times(4, (i) => rect(16 + i * 28, 0, 14, 52, 0, '#fff', opacity(0.45))),
  );

/** A purchase circle, 140 x 140. */
export const pad = (tone: Tone) =>
  svg(
    140,
    140,
    circle(70, 70, 66, TONES[tone][2], opacity(0.9)) +
      circle(70, 70, 54, TONES[tone][0]) +
      circle(70, 70, 60, 'none', `${outline('#fff', 5)} stroke-dasharray="12 9" opacity=".8"`),
  );

/** The ring that fills around a `pad` as it is paid for. */
export const padRing = () => svg(140, 140, circle(70, 70, 60, 'none', outline('#46C443', 16)));

/** The base of the joystick, 212 x 212. */
export const joystickBase = () =>
  svg(212, 212, circle(106, 106, 100, '#0B4C60', `fill-opacity=".4" ${outline('#fff', 6)}`));
