/* The hero's upgraded guns in the boss game. Each is 120 x 240 and points up. */
import { circle, heart, line, linear, opacity, path, rect, svg, times, TONES } from '../shapes';

/**
 * Both guns add this one definition to their own svg, and their shapes refer to it as url(#steel),
 * so the id and those references must change together. Each drawing needs its own copy of the
 * definition because it is a separate image with its own set of ids. The second gradient, "drum"
 * or "dose", is joined on after it and therefore needs an id other than "steel".
 */
const STEEL = linear('steel', ['#fff', '#D5E3F2', '#8FA6C6'], true);

/** Three barrels on a drum of pills. */
export const gatling = () =>
  svg(
    120,
    240,
    times(
      3,
      (i) => rect(15 + i * 31, 4, 28, 140, 10, 'url(#steel)') + rect(21 + i * 31, 8, 16, 10, 5, '#24356B'),
    ) +
      rect(8, 30, 104, 20, 9, '#FFC31F') +
      rect(8, 84, 104, 16, 8, '#3B4E86') +
      rect(4, 122, 112, 114, 34, 'url(#drum)') +
      circle(60, 180, 36, '#FFF3E4') +
      heart(60, 182, 44, '#F7475F') +
      line('M20 146 V196', '#fff', 7, opacity(0.6)),
    STEEL + linear('drum', TONES.blue, true),
  );

/** A giant syringe. */
export const rifle = () =>
  svg(
    120,
    240,
    path('M60 0 L68 54 H52 Z', 'url(#steel)') +
      rect(42, 44, 36, 24, 8, '#FFC31F') +
      rect(50, 190, 20, 40, 4, '#8FA6C6') +
      rect(22, 62, 76, 136, 22, 'url(#steel)') +
      rect(31, 86, 58, 104, 14, 'url(#dose)') +
      times(4, (i) => line(`M68 ${104 + i * 22} h18`, '#fff', 6)) +
      line('M42 102 V168', '#fff', 7, opacity(0.6)) +
      rect(4, 186, 112, 20, 10, '#FFC31F') +
      rect(26, 222, 68, 16, 8, '#FFC31F'),
    STEEL + linear('dose', TONES.plum, true),
  );
