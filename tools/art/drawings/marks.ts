/* The small signs on perk icons, 64 x 64. Each shows what the perk changes. */
import { CORAL, LEAF, SKY, SUN } from './gradients';
import { heart, INK, lin, rad, svg } from './svg';

/**
 * Local to these signs: a change here leaves the constant of the same name in the goods drawings
 * as it is.
 */
const ROUND = 'stroke-linecap="round" stroke-linejoin="round"';
/** A star with `count` points around (32, 32). */
function star(count: number, outer: number, inner: number, fill: string): string {
  // Tips and notches alternate, so a star with 5 points has 10 corners.
  const points = Array.from({ length: 2 * count }, (_, i) => {
    // Corners are 180 / count degrees apart, 36 for five points. Taking off a quarter turn puts
    // the first one straight up: with an outer radius of 29 it lands at (32, 3).
    const angle = (Math.PI * i) / count - Math.PI / 2;
    // Index 0 is a tip, and as the number of corners is even, the last corner is a notch and the
    // outline closes properly.
    const radius = i % 2 === 0 ? outer : inner;
    return `${(32 + radius * Math.cos(angle)).toFixed(1)} ${(32 + radius * Math.sin(angle)).toFixed(1)}`;
  });
  // The stroke has the colour of the fill and only rounds the corners, but it adds 1.5 all around.
  // An outer radius of 30 thus reaches 31.5, just inside the 64 square.
  return `<path d="M${points.join(' L')} Z" fill="${fill}" stroke="${fill}" stroke-width="3" stroke-linejoin="round"/>`;
}

/** An arrowhead at (x, y), pointing up before it is turned clockwise. */
const head = (x: number, y: number, angle: number, fill: string, size = 1) =>
  `<path transform="translate(${x} ${y}) rotate(${angle}) scale(${size})" d="M0 -11 L11 7 Q0 3 -11 7 Z" fill="${fill}" stroke="${fill}" stroke-width="4" stroke-linejoin="round"/>`;

/** A flame, also drawn in front of burn damage. */
export const flame = () =>
  svg(
    64,
    64,
    `<path d="M32 62 C14 62 8 49 10 38 C12 30 17 28 18 19 C24 22 26 26 27 30 C30 20 30 10 27 2 C42 8 48 20 48 30 C50 28 51 25 51 22 C56 28 56 36 55 42 C53 55 46 62 32 62 Z" fill="url(#f)"/>
    <path d="M32 60 C22 60 19 52 22 45 C24 41 28 39 29 32 C37 37 43 43 43 50 C43 57 38 60 32 60 Z" fill="#FFF3A0"/>`,
    lin('f', [
      [0, '#FFC31F'],
      [0.5, '#FF7A1E'],
      [1, '#E8355A'],
    ]),
  );

/** A burst, also drawn in front of critical damage. */
export const burst = () => svg(64, 64, star(10, 30, 19, 'url(#coral)') + star(8, 17, 10, '#FFE14D'), CORAL);

/**
 * `fill` has to name the gradient passed beside it, as SKY goes with url(#sky). The bottom is half
 * an ellipse: its ends are 44 apart, twice the radius 22, and it reaches down to y 62.
 */
const dropOf = (gradient: string, fill: string) =>
  svg(
    64,
    64,
    `<path d="M32 3 C37 18 54 26 54 42 A22 20 0 0 1 10 42 C10 26 27 18 32 3 Z" fill="${fill}"/><path d="M19 42 Q20 52 29 54" stroke="#fff" stroke-width="6" fill="none" ${ROUND} opacity=".85"/>`,
    gradient,
  );

/** A drop, in front of damage that is a share of the target's hit points. */
export const drop = () => dropOf(SKY, 'url(#sky)');
/**
 * Exported on its own and not listed in `marks`, unlike the blue drop.
 */
export const bloodDrop = () => dropOf(CORAL, 'url(#coral)');

/**
 * Entries are functions that each return a finished picture. `damage`, `fire` and `drop` are the
 * exported drawings themselves, so editing one changes both the perk icon and the sign beside the
 * damage.
 */
export const marks = {
  /** A new attack, often the weapon's ultimate. */
  star: () =>
    svg(
      64,
      64,
      `${star(5, 29, 14.5, 'url(#sun)')}<path d="M32 13 L27 25 L17 26.500" stroke="#fff" stroke-width="5" fill="none" ${ROUND} opacity=".85"/>`,
      SUN,
    ),
  damage: burst,
  // The ring's stroke covers radii 18 to 26, which leaves a white edge of 1 on the disc of radius
  // 27. The star reaches 12.5 with its stroke and so stays clear of the ring.
  crit: () =>
    svg(
      64,
      64,
      `<circle cx="32" cy="32" r="27" fill="#fff"/><circle cx="32" cy="32" r="22" fill="none" stroke="url(#coral)" stroke-width="8"/>
      <path d="M32 2 V14 M32 50 V62 M2 32 H14 M50 32 H62" stroke="#F7475F" stroke-width="7" ${ROUND}/>${star(5, 11, 5.5, '#FFB400')}`,
      CORAL,
    ),
  // The outline repeats the fill to round the corners and adds 4 on each side, so the arrows span
  // x 4 to 62.
  speed: () =>
    svg(
      64,
      64,
      `<path d="M8 14 L32 32 L8 50 Z M34 14 L58 32 L34 50 Z" fill="url(#sky)" stroke="url(#sky)" stroke-width="8" ${ROUND}/><path d="M9 19 L17 25 M35 19 L43 25" stroke="#fff" stroke-width="5" ${ROUND} opacity=".8"/>`,
      SKY,
    ),
  // The knob comes first, as its foot at y 16 has to vanish behind the case, whose top is at y 12.
  time: () =>
    svg(
      64,
      64,
      `<path d="M32 4 V16 M25 4 H39 M51 14 L55 18" stroke="#0E938C" stroke-width="7" ${ROUND}/><circle cx="32" cy="37" r="25" fill="url(#m)"/><circle cx="32" cy="37" r="18" fill="#fff"/>
      <path d="M32 37 V25 M32 37 L40 42" stroke="${INK}" stroke-width="5" ${ROUND}/>`,
      lin('m', [
        [0, '#8FEBD6'],
        [1, '#0E938C'],
      ]),
    ),
  // The upright arrow runs from y -3 to 67, beyond the picture, but it fits once turned. Each tip
  // is 35 from the centre, about 24.7 along each axis at 45 degrees, so the tips land near (56.7,
  // 7.3) and (7.3, 56.7).
  size: () =>
    svg(
      64,
      64,
      `<path transform="rotate(45 32 32)" d="M32 -3 L46 15 H38 V49 H46 L32 67 L18 49 H26 V15 H18 Z" fill="url(#leaf)" stroke="url(#leaf)" stroke-width="5" ${ROUND}/>`,
      LEAF,
    ),
  fire: flame,
  drop,
  // The body is painted before the shell, which covers part of its back.
  slow: () =>
    svg(
      64,
      64,
      `<path d="M4 54 C2 46 10 46 16 47 L44 47 C46 40 46 34 46 28 C46 20 60 20 60 30 C60 46 56 58 42 58 H12 Q5 58 4 54 Z" fill="url(#b)"/><path d="M49 22 L46 11 M56 22 L59 12" stroke="#F5A623" stroke-width="4" ${ROUND}/><circle cx="54" cy="30" r="3" fill="${INK}"/>
      <circle cx="27" cy="31" r="20" fill="url(#s)"/><path d="M27 31 C27 26 35 27 34 34 C33 42 20 42 19 32 C18 21 33 18 40 27" fill="none" stroke="#fff" stroke-width="4.500" ${ROUND} opacity=".85"/>`,
      lin('b', [
        [0, '#FFE878'],
        [1, '#F5A623'],
      ]) +
        rad('s', [
          [0, '#D9B8FF'],
          [1, '#7A3BD9'],
        ]),
    ),
  // One half, arrowhead included, is drawn at 0 and again at 180 degrees around the centre, so the
  // two can't drift apart.
  again: () =>
    svg(
      64,
      64,
      [0, 180]
        .map(
          (angle) =>
            `<g transform="rotate(${angle} 32 32)"><path d="M9 34 A23 23 0 0 1 44 12" fill="none" stroke="#2F9BF7" stroke-width="10" ${ROUND}/>${head(50, 17, 128, '#2F9BF7')}<path d="M12 27 A20 20 0 0 1 27 12" fill="none" stroke="#fff" stroke-width="3.500" ${ROUND} opacity=".7"/></g>`,
        )
        .join(''),
    ),
  // The shaft is left out between (22, 42) and (42, 22), where the ball shows instead, so the
  // arrow seems to pass through it. Both parts and the arrowhead lie on the line x + y = 64; keep
  // new points on it.
  pierce: () =>
    svg(
      64,
      64,
      `<circle cx="32" cy="32" r="20" fill="url(#v)"/><path d="M5 59 L22 42" stroke="url(#sun)" stroke-width="9" ${ROUND}/><path d="M42 22 L50 14" stroke="url(#sun)" stroke-width="9" ${ROUND}/>${head(53, 11, 45, 'url(#sun)', 1.1)}
      <ellipse cx="25" cy="23" rx="6" ry="4" fill="#fff" opacity=".7" transform="rotate(-35 25 23)"/>`,
      SUN +
        rad('v', [
          [0, '#C9A6FF'],
          [1, '#6A3BD0'],
        ]),
    ),
  // The side arrows mirror each other about x 32: 9 and 55 are both 23 away, with turns of -48 and
  // 48 degrees.
  split: () =>
    svg(
      64,
      64,
      `<path d="M32 34 V16 M22 40 L12 31 M42 40 L52 31" stroke="#F7475F" stroke-width="8" ${ROUND}/>${head(32, 11, 0, '#F7475F', 0.9)}${head(9, 28, -48, '#F7475F', 0.9)}${head(55, 28, 48, '#F7475F', 0.9)}
      <circle cx="32" cy="50" r="12" fill="url(#sun)"/><circle cx="28" cy="46" r="3.500" fill="#fff" opacity=".8"/>`,
      SUN,
    ),
  // The upright capsule is last in the list on purpose: it has to lie over the two tilted ones.
  // All turn around (32, 57), below their lower ends, which spreads them like a fan.
  fan: () =>
    svg(
      64,
      64,
      [-36, 36, 0]
        .map(
          (angle) =>
            `<g transform="rotate(${angle} 32 57)"><rect x="22" y="13" width="20" height="36" rx="10" fill="#fff"/><path d="M25 31 V23 A7 7 0 0 1 39 23 V31 Z" fill="#F7475F"/><path d="M25 31 V39 A7 7 0 0 0 39 39 V31 Z" fill="#FFC31F"/><path d="M29 23 V37" stroke="#fff" stroke-width="3" ${ROUND} opacity=".8"/></g>`,
        )
        .join(''),
    ),
  // The arrowhead's 35 degrees follow the last stretch of the path, which rises at about 37
  // degrees from upright. The ball comes last and hides the start of the path.
  bounce: () =>
    svg(
      64,
      64,
      `<path d="M6 57 H58" stroke="#1765C4" stroke-width="9" ${ROUND}/><path d="M10 10 L28 44 L46 20" fill="none" stroke="url(#sky)" stroke-width="8" ${ROUND}/>${head(50, 14, 35, 'url(#sky)', 1.1)}<circle cx="11" cy="13" r="10" fill="url(#sun)"/>`,
      SKY + SUN,
    ),
  // Each heart is drawn at the origin, moved to (32, 14), and then turned around (32, 30), so the
  // four leaves sit 16 from the middle on the diagonals. They cover the top of the stem.
  luck: () =>
    svg(
      64,
      64,
      `<path d="M33 34 C34 46 40 54 48 60" stroke="#1E8A3C" stroke-width="6" fill="none" ${ROUND}/>${[
        45, 135, 225, 315,
      ]
        .map(
          (angle) =>
            `<g transform="rotate(${angle} 32 30) translate(32 14)">${heart(0, 0, 25, 'url(#leaf)')}</g>`,
        )
        .join('')}`,
      LEAF,
    ),
};

/** Three sparks, for perks that apply to all weapons. */
export const sparks = () => {
  // The curves between the tips are pulled in to 14% of r, which gives narrow arms: with r 50 the
  // control points are only 7 from the centre along each axis.
  const spark = (x: number, y: number, r: number) =>
    `<path d="M${x} ${y - r} Q${x + r * 0.14} ${y - r * 0.14} ${x + r} ${y} Q${x + r * 0.14} ${y + r * 0.14} ${x} ${y + r} Q${x - r * 0.14} ${y + r * 0.14} ${x - r} ${y} Q${x - r * 0.14} ${y - r * 0.14} ${x} ${y - r} Z" fill="url(#sun)" stroke="url(#sun)" stroke-width="5" stroke-linejoin="round"/>`;
  // Drawn on a 128 square, not the 64 of the signs above. The largest spark spans x 24 to 124, and
  // its outline adds 2.5 more, so there is little room to enlarge it.
  return svg(128, 128, spark(74, 66, 50) + spark(28, 32, 22) + spark(26, 98, 18), SUN);
};

/** A hand of perk cards. */
export const cards = () =>
  svg(
    64,
    64,
    `<g transform="rotate(-14 32 60)"><rect x="14" y="10" width="32" height="44" rx="8" fill="url(#coral)"/></g><g transform="rotate(10 32 60)"><rect x="19" y="7" width="36" height="49" rx="8" fill="#fff"/><rect x="23" y="11" width="28" height="41" rx="5" fill="url(#v)"/>
    <path d="M37 18 L46 29 H41 V41 H33 V29 H28 Z" fill="#fff" stroke="#fff" stroke-width="2" stroke-linejoin="round"/></g>`,
    CORAL +
      lin('v', [
        [0, '#C79BFF'],
        [1, '#7A3BD9'],
      ]),
  );

/**
 * The body starts at y 27 and is painted after the shackle, whose ends at y 30 it hides. The
 * shackle's top is a half circle, as its sides are 26 apart and the radius is 13; the light line
 * follows the same left side and curve.
 */
export const padlock = () =>
  svg(
    64,
    64,
    `<path d="M19 30 V20 A13 13 0 0 1 45 20 V30" fill="none" stroke="#8FA6C6" stroke-width="9"/><path d="M19 28 V20 A13 13 0 0 1 30 7.500" fill="none" stroke="#E9F4FF" stroke-width="4" stroke-linecap="round"/><rect x="9" y="27" width="46" height="35" rx="11" fill="url(#sun)"/><path d="M17 35 H30" stroke="#fff" stroke-width="5" stroke-linecap="round" opacity=".8"/>
    <path d="M32 40 A6 6 0 0 1 35 51 L36 56 H28 L29 51 A6 6 0 0 1 32 40 Z" fill="#9A4300"/>`,
    SUN,
  );
