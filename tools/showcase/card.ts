/*
 * Builds a tappable card with a preview of side 160, the exhibit's name and its caption in a
 * capsule. The tone selects both the background picture and the text style, and the caller
 * supplies the click handler.
 */
import { Button, has, node, prefab, Sprite, type Handler, type Prefab } from '@/engine';
import { capsule, shapePath, text, TONES } from '../../bundles/kit/ui';
import { nameOf, type Exhibit } from './exhibits';

/**
 * Each tone needs a `weapon_` picture and a TONES entry, whose element 3 colours the capsule.
 */
export type CardTone = 'q1' | 'q2' | 'q3' | 'q4' | 'lock';

/** An exhibit on a card in the style of the weapon cards. */
export const card = (exhibit: Exhibit, tone: CardTone, click: Handler<Button>): Prefab =>
  prefab(
    exhibit.path,
    { w: 222, h: 284 },
    has(Sprite, { path: shapePath(`weapon_${tone}`) }),
    has(Button, { transition: 'scale', clicks: [click] }),
    node('stage', { y: 42 }, exhibit.look(160)),
    text('name', nameOf(exhibit), 25, { y: -60, w: 196, h: 34, on: tone }),
    capsule(
      'note',
      TONES[tone][3],
      { y: -96, w: 178, h: 34 },
      text('text', exhibit.note(), 20, { y: 1, w: 160, h: 30, color: '#FFFFFF', bold: true }),
    ),
  );
