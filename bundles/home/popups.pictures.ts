/* Images of the item info and unlock popups. */
import { each, type Pictures, shape } from '../../tools/art/recipe';
import { ui } from '../../tools/art/ui';

export default {
  ...each(['q0', 'q1', 'q2', 'q3', 'q4', 'q5'] as const, (tone, quality) => [
    `res/propInfo/henfu_${quality}`,
    shape(ui.row(tone)),
  ]),
} satisfies Pictures;
