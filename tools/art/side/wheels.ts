/* The six-slot wheel and the eight-slot pill box. Whatever turns is lit from its centre. */
import { ICON_TONES, type IconTone } from '@/side/lunPanGame/icons/iconTones';
import {
  circle,
  group,
  line,
  linear,
  opacity,
  outline,
  path,
  polar,
  radial,
  rect,
  svg,
  svgAt,
  times,
} from './shapes';
import { CENTRED, rim, SHADE } from './turnDesk';

/** Degrees run clockwise from the top. */
const around = (radius: number, degrees: number) => polar(0, 0, radius, degrees - 90);

/** The dashed outline of an empty slot, with a plus sign. */
const socket = ([x, y]: readonly [number, number], r: number, color: string) =>
  circle(x, y, r, color, opacity(0.16)) +
  circle(
    x,
    y,
    r - 3,
    'none',
    `${outline(color, 4.5)} stroke-opacity=".42" stroke-dasharray="11 11.4" stroke-linecap="round"`,
  ) +
  group('', rect(x - 6, y - 16, 12, 32, 3, color) + rect(x - 16, y - 6, 32, 12, 3, color), opacity(0.26));

export function sixSlotWheel(slotRadius: number): string {
  const sector = (i: number) =>
    path(
      `M0 0 L${around(197, i * 60 - 30)} A197 197 0 0 1 ${around(197, i * 60 + 30)} Z`,
      i % 2 ? '#A6F2E0' : '#FFF6E2',
      outline('#fff', 5),
    );
  return svgAt(
    -232,
    -232,
    464,
    464,
    circle(0, 0, 230, '#fff') +
      circle(0, 0, 223, 'url(#r)') +
      times(18, (i) => circle(...around(212, i * 20 + 10), 6.5, i % 2 ? '#fff' : '#FFE36B')) +
      circle(0, 0, 202, '#fff') +
      times(6, sector) +
      circle(0, 0, 197, 'url(#s)') +
      times(6, (i) => socket(around(slotRadius, i * 60), 50, '#0A5F6E')) +
      circle(0, 0, 62, '#0A5F6E', opacity(0.16)) +
      circle(0, 0, 56, '#fff') +
      circle(0, 0, 49, 'url(#h)') +
      times(6, (i) => circle(...around(23, i * 60), 12, '#fff')) +
      circle(0, 0, 17, '#fff') +
      circle(0, 0, 12, '#FFC31F'),
    radial(
      'r',
      [
        [0.88, '#B81D48'],
        [0.94, '#FF6473'],
        [1, '#E8355A'],
      ],
      CENTRED,
    ) +
      radial(
        's',
        [
          [0.84, '#0A5F6E', 0],
          [1, '#0A5F6E', 0.2],
        ],
        CENTRED,
      ) +
      radial(
        'h',
        [
          [0, '#FF9A94'],
          [0.7, '#F7475F'],
          [1, '#C41F50'],
        ],
        CENTRED,
      ),
  );
}

/** The six-slot wheel's fixed pointer, a drop that points down. */
export const dropPointer = () =>
  svg(
    76,
    96,
    path('M38 92 C26 72 7 60 7 40 A31 31 0 0 1 69 40 C69 60 50 72 38 92 Z', SHADE, outline(SHADE, 6)) +
      path('M38 84 C27 65 9 55 9 36 A29 29 0 0 1 67 36 C67 55 49 65 38 84 Z', 'url(#d)', rim('#fff', 12)) +
      circle(38, 36, 11, '#fff') +
      circle(38, 36, 6, '#F58A0B') +
      line('M18 30 Q21 18 32 15', '#fff', 5, opacity(0.8)),
    linear('d', ['#FFE878', '#FFC31F', '#F58A0B']),
  );

const LID = 'M-25 -90 L25 -90 L69 -196 L-69 -196 Z';
/** A polygon whose corners are rounded by a stroke of its own colour. */
const rounded = (d: string, color: string, width: number) => path(d, color, outline(color, width));

/** The colours of a pill box, from light to dark. */
export type BoxColors = readonly [inside: string, light: string, base: string, dark: string];

export function pillBox([inside, light, base, dark]: BoxColors, slotRadius: number): string {
  const octagon = (r: number, color: string, width: number, y = 0) =>
    group(`translate(0 ${y})`, rounded(`M${times(8, (i) => `${around(r, i * 45 + 22.5)} `)}Z`, color, width));
  const compartment = (i: number) =>
    group(`rotate(${i * 45})`, rounded(LID, dark, 19) + rounded(LID, inside, 12)) +
    socket(around(slotRadius, i * 45), 38, dark);
  return svgAt(
    -240,
    -245,
    480,
    490,
    octagon(226, '#08465A', 44, 10) +
      octagon(226, '#fff', 44) +
      octagon(226, base, 30) +
      octagon(224, light, 26, -3) +
      times(8, compartment) +
      circle(0, 0, 72, dark) +
      circle(0, 0, 68, '#fff') +
      circle(0, 0, 60, 'url(#h)') +
      times(8, (i) => circle(...around(48, i * 45), 4.5, light)),
    radial('h', ['#fff', inside], CENTRED),
  );
}

/** The lid of a loaded compartment, as on the top slot. Its centre lies 142 above the centre of the box. */
export function lid(tone: IconTone): string {
  const [light, base, lip] = ICON_TONES[tone];
  return svgAt(
    -85,
    -207,
    170,
    130,
    rounded(LID, '#fff', 18) +
      rounded(LID, lip, 9) +
      rounded('M-23 -94 L23 -94 L64 -193 L-64 -193 Z', 'url(#f)', 8) +
      line('M-57 -186 L-44 -154', '#fff', 6, opacity(0.5)),
    radial(
      'f',
      [
        [0, light],
        [0.85, base],
      ],
      'cx=".5" cy=".45" r=".6"',
    ),
  );
}

/** The pill box's pointer, a thermometer that points up. It turns about a point 37 below its centre. */
export function thermometerPointer(): string {
  const body = 'M35 8 L56 38 H47 V88 A27 27 0 1 1 23 88 V38 H14 Z';
  return svg(
    70,
    150,
    path(body, '#fff', `${outline('#2B1A52', 15)} stroke-opacity=".3"`) +
      path(body, 'url(#m)', rim('#fff', 9)) +
      line('M24 48 h11 M24 60 h8 M24 72 h11 M24 84 h8', '#fff', 4, opacity(0.85)) +
      circle(35, 112, 10, '#fff') +
      circle(35, 112, 5, '#FFC31F'),
    linear('m', ['#E8355A', '#FF7480', '#E8355A'], true),
  );
}
