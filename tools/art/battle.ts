/* Static battle art. Each function returns an SVG string. */
import { INK, svg } from './art';

/** The nurse's red and white pad. */
export const pad = () =>
  svg(
    300,
    150,
    '<ellipse cx="150" cy="82" rx="146" ry="60" fill="#174A60" opacity=".28"/><ellipse cx="150" cy="70" rx="142" ry="58" fill="#fff"/><ellipse cx="150" cy="68" rx="131" ry="50" fill="#F7475F"/><ellipse cx="150" cy="68" rx="112" ry="41" fill="#fff"/><ellipse cx="150" cy="68" rx="104" ry="37" fill="#FF7C8B"/>',
  );

/** One dot of the aiming line. */
export const aimDot = () =>
  svg(
    22,
    22,
    '<circle cx="11" cy="11" r="11" fill="#174A60" opacity=".22"/><circle cx="11" cy="11" r="7.500" fill="#fff"/>',
  );

/** The aiming arrow, pointing up. */
export const aimArrow = () =>
  svg(
    90,
    110,
    '<path d="M45 10 L80 54 Q60 46 45 46 Q30 46 10 54 Z" fill="#F7475F" stroke="#fff" stroke-width="9" stroke-linejoin="round" paint-order="stroke"/><path d="M45 58 L68 88 Q56 82 45 82 Q34 82 22 88 Z" fill="#FF9A94" stroke="#fff" stroke-width="7" stroke-linejoin="round" paint-order="stroke" opacity=".85"/>',
  );

/** The dark frame behind the level's title and progress bar. */
export const title = () =>
  svg(
    200,
    97,
    '<rect y="5" width="200" height="92" rx="46" fill="#0A3246" opacity=".3"/><rect width="200" height="92" rx="46" fill="#fff"/><rect x="5" y="5" width="190" height="82" rx="41" fill="url(#t)"/>',
    '<linearGradient id="t" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#0B4C60"/><stop offset="1" stop-color="#14707F"/></linearGradient>',
  );

/** The sign on the speed button. */
export const fastForward = () =>
  svg(
    34,
    28,
    `<path d="M4 5 L16 14 L4 23 Z M18 5 L30 14 L18 23 Z" fill="#fff" stroke="${INK}" stroke-opacity=".7" stroke-width="6" stroke-linejoin="round" paint-order="stroke"/>`,
  );
