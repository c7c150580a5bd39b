/* Hall art. Each function returns an SVG string. */
import { hero, svg } from './art';

/**
 * Makes a two-colour vertical gradient for the definitions that are passed last to `svg`. It has
 * no fixed units, so it stretches over the shape that it fills: in `room`, `f` starts at the
 * floor's top edge, y = 734, and not at the top of the image. The id must match the `url(#…)` of
 * the shape and be unique within the image, which is why `room` uses `w`, `f` and `g`. Gradients
 * with more stops or with transparency are written out where they are needed. Don't use it to
 * stroke a perfectly straight line, whose box has no area to stretch over.
 */
const gradient = (id: string, from: string, to: string) =>
  `<linearGradient id="${id}" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`;

/** The backdrop of the fighting tab: a tiled wall, and the floor from y = 734 down. */
export const room = () =>
  svg(
    750,
    1334,
    `<rect width="750" height="760" fill="url(#w)"/><g stroke="#fff" stroke-opacity=".2" stroke-width="5"><path d="M62 0 V700 M219 0 V700 M531 0 V700 M688 0 V700"/></g>
     <circle cx="375" cy="520" r="380" fill="url(#g)"/>
     <path d="M0 712 H750 V734 H0 Z" fill="#fff"/><path d="M0 734 H750 V1334 H0 Z" fill="url(#f)"/><path d="M0 734 H750 V747 H0 Z" fill="#0A5F6E" opacity=".28"/>
     <g stroke="#fff" stroke-opacity=".15" stroke-width="5" fill="none"><path d="M375 734 V1334 M230 734 L76 1334 M520 734 L674 1334 M90 734 L-244 1334 M660 734 L994 1334 M0 806 H750 M0 910 H750 M0 1046 H750 M0 1210 H750"/></g>
     <path d="M170 734 Q375 700 580 734 Q560 786 375 786 Q190 786 170 734 Z" fill="#0A4C5E" opacity=".3"/>`,
    `${gradient('w', '#2FB5B0', '#A6F2E0')}${gradient('f', '#45BDB9', '#127A87')}<radialGradient id="g" cx=".5" cy=".5" r=".5"><stop offset="0" stop-color="#fff" stop-opacity=".8"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient>`,
  );

/** The mouth of the tunnel that a chapter's worm looks out of, with a ring of two alternating colours. */
export const tunnel = (stripe = '#F7475F', ground = '#fff') =>
  svg(
    416,
    428,
    `<circle cx="208" cy="216" r="208" fill="#0A5F6E" opacity=".3"/><circle cx="208" cy="210" r="206" fill="url(#r)"/>
     <circle cx="208" cy="210" r="182" fill="none" stroke="${stripe}" stroke-width="22"/><circle cx="208" cy="210" r="182" fill="none" stroke="${ground}" stroke-width="22" stroke-dasharray="47.650 47.650"/>
     <circle cx="208" cy="210" r="167" fill="url(#t)"/><circle cx="208" cy="210" r="167" fill="none" stroke="#170D40" stroke-width="7"/>`,
    `${gradient('r', '#fff', '#B9DDEA')}<radialGradient id="t" cx=".5" cy=".42" r=".6"><stop offset="0" stop-color="#0E0830"/><stop offset=".7" stop-color="#231558"/><stop offset="1" stop-color="#43298C"/></radialGradient>`,
  );

/** Slime that hangs from the top of the tunnel, in front of the worm. */
export const slime = (light = '#E9FFB0', middle = '#B0EE4E', dark = '#62BE2B', edge = '#2C7A2A') =>
  svg(
    340,
    180,
    `<g transform="translate(-206 -342)"><path d="M212 470 Q240 360 375 350 Q510 360 538 470 Q528 496 518 470 Q510 442 498 448 Q490 490 476 462 Q470 420 456 414 Q440 412 436 436 Q428 456 420 428 Q396 392 352 396 Q330 402 326 432 Q316 462 306 430 Q296 414 282 426 Q272 440 268 486 Q256 512 246 478 Q240 452 230 468 Q222 500 212 470 Z" fill="url(#s)" stroke="${edge}" stroke-width="5" stroke-linejoin="round"/><path d="M246 420 Q290 368 375 366" stroke="#fff" stroke-width="9" fill="none" stroke-linecap="round" opacity=".8"/></g>`,
    `<linearGradient id="s" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="${light}"/><stop offset=".5" stop-color="${middle}"/><stop offset="1" stop-color="${dark}"/></linearGradient>`,
  );

/** The wallpaper of the other tabs. */
export const wallpaper = () =>
  svg(
    750,
    1334,
    '<rect width="750" height="1334" fill="url(#w)"/><rect width="750" height="1334" fill="url(#p)"/>',
    `<linearGradient id="w" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#56D3C6"/><stop offset=".38" stop-color="#7FE6D0"/><stop offset=".7" stop-color="#4CC7BE"/><stop offset="1" stop-color="#1D9AA2"/></linearGradient>
     <pattern id="p" width="180" height="180" patternUnits="userSpaceOnUse"><g fill="#fff" fill-opacity=".09"><path d="M34 20h16v16h16v16H50v16H34V52H18V36h16z"/><rect x="106" y="118" width="58" height="24" rx="12" transform="rotate(-40 135 130)"/></g></pattern>`,
  );

/** The background of an illustrated tile: a light centre and a floor. */
export const ground = (size: number, light: string, dark: string) =>
  svg(
    size,
    size,
    `<rect width="${size}" height="${size}" rx="${size * 0.2}" fill="#fff"/><rect x="5" y="5" width="${size - 10}" height="${size - 10}" rx="${size * 0.2 - 5}" fill="url(#g)"/><path d="M5 ${size * 0.72} Q${size / 2} ${size * 0.64} ${size - 5} ${size * 0.72} V${size * 0.8} A${size * 0.2 - 5} ${size * 0.2 - 5} 0 0 1 ${size * 0.8} ${size - 5} H${size * 0.2} A${size * 0.2 - 5} ${size * 0.2 - 5} 0 0 1 5 ${size * 0.8} Z" fill="#14204E" opacity=".16"/>`,
    `<radialGradient id="g" cx=".5" cy=".42" r=".75"><stop offset="0" stop-color="${light}"/><stop offset="1" stop-color="${dark}"/></radialGradient>`,
  );

/** The nurse's portrait, shown beside the player's power. */
export const avatar = () =>
  svg(
    66,
    70,
    `<rect y="4" width="66" height="66" rx="24" fill="#0A3246" opacity=".3"/><rect width="66" height="66" rx="24" fill="#fff"/><g clip-path="url(#frame)"><rect width="66" height="66" fill="#FFD9B5"/>${hero().replace(/width="214" height="274"/, 'x="1" y="4" width="66" height="84.500"')}</g>`,
    '<clipPath id="frame"><rect x="5" y="5" width="56" height="56" rx="19"/></clipPath>',
  );
