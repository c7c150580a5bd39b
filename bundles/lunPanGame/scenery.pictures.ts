/* Floors and desks. Each has its own atlas page, since a mode shows only one or two. */
import { floor } from '../../tools/art/floors';
import { drawn, each, soft, type Pictures, type Sheets } from '../../tools/art/recipe';
import { desk } from '../../tools/art/side/turnDesk';
import { FLOORS, type Floor } from '../kit/floors';
import { CARD_FIELD, DESK_BLEED, SHELL_FIELD, WHEEL_FIELD } from './layout';

export const sheets: Sheets = (path) => path.split('/').at(-1)!;

export default {
  ...each(Object.keys(FLOORS) as Floor[], (name) => [`texture/floor/${name}`, soft(drawn(floor(name)))]),
  ...each([WHEEL_FIELD, SHELL_FIELD, CARD_FIELD], ({ deskTop }) => [
    `texture/desk/desk_${deskTop}`,
    { ...drawn(desk(1334 + DESK_BLEED - deskTop)), insets: [70, 70, 10, 70], scale: 1.5 },
  ]),
} satisfies Pictures;
