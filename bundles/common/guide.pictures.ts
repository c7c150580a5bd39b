/* Tutorial images: the frame around the highlighted control, and the speaker. */
import { hero, svg } from '../../tools/art/art';
import { drawn, type Pictures, sticker } from '../../tools/art/recipe';

const ring = (inset: number, stroke: string, width: number, opacity = 1) =>
  `<rect x="${inset}" y="${inset}" width="${100 - 2 * inset}" height="${100 - 2 * inset}" rx="${39 - inset}" fill="none" stroke="${stroke}" stroke-width="${width}" stroke-opacity="${opacity}"/>`;

/** The hole's square corners lie about 21 px inside it, hidden under the round ring. */
const frame = svg(100, 100, ring(7, '#FFE36B', 12, 0.22) + ring(15.5, '#fff', 14) + ring(15.5, '#FFC31F', 7));

export default {
  'guide/frame': { ...drawn(frame), insets: [42, 42, 42, 42] },
  'guide/speaker': sticker(drawn(hero(), 190)),
} satisfies Pictures;
