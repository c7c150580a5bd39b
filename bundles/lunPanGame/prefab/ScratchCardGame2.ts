/*
 * Assembles the poke-card screen, in which blisters on a board cover perks and an opened perk can
 * be presented large. The board, its shade and the showcase share one height so that they line up.
 * The showcase goes into the layer above the touch lock, so it can be used while the desk is
 * locked, and it blocks touches to whatever lies beneath it.
 */
import { BlockInput, Button, has, node, part, Sprite } from '@/engine';
import { CardFace } from '@/side/lunPanGame/cards/CardFace';
import { cardPicture } from '@/side/lunPanGame/cards/cardLooks';
import { ScratchCard_CardNodeItem2 } from '@/side/lunPanGame/cards/ScratchCard_CardNodeItem2';
import { ScratchCardGame2, ScratchCardGame2_UIBindings } from '@/side/lunPanGame/cards/ScratchCardGame2';
import { Showcase } from '@/side/lunPanGame/cards/Showcase';
import { numberLabel } from '../../kit/side/prefabs';
import { button, picture, plaster, shape } from '../../kit/ui';
import { figures } from '../ani/figures';
import { at, BLISTER_TONES, POKE_FIELD } from '../layout';
import { boardShade, cardBoard, cardFace, cardTemplate, faceTones, GRUB, rageCounter } from '../parts/cards';
import { deskPicture, turnGame } from '../parts/turnGame';

/**
 * Used for the small cards and for the showcase, so a perk keeps its colour when it is shown
 * large.
 */
const tones = faceTones('bad', 'worse', 'worst');
/**
 * Vertical centre of the board, its shade and the showcase. They must move together.
 */
const BOARD_Y = 952;

/**
 * The whole node is the button, so a tap anywhere on the card counts. The blister, count and burst
 * sit under card_mask and can therefore be faded or hidden together without touching the face.
 */
const card = cardTemplate(
  { tones, size: 0.5, fontSize: 19, icon: 70 },
  has(Button),
  has(ScratchCard_CardNodeItem2, {
    covers: BLISTER_TONES.map((tone) => cardPicture(`blister/${tone}`)),
  }),
  node(
    'card_mask',
    { opacity: 255 },
    node('blister', { y: -2 }, has(Sprite)),
    numberLabel('CountLabel', 40, 80, { y: 2 }),
    picture('pokeEffect', cardPicture('burst'), { scale: 0.3, active: false }),
  ),
);

/**
 * The face has size 1.5 against 0.5 on the board, three times as large.
 */
const showcase = node(
  'ShowNode',
  { ...at(375, BOARD_Y), w: 750, h: 600, opacity: 255, active: false },
  has(Showcase, { face: part('item', CardFace) }),
  has(BlockInput),
  boardShade('shade', {}),
  shape('glow', 'rays', { w: 680, h: 680 }),
  cardFace('item', { tones, size: 1.5, fontSize: 50 }),
);

/**
 * The plaster's label is named OpenCountLabel and starts empty; its text has to be set at run
 * time. The refill button starts inactive.
 */
export default turnGame(
  'ScratchCardGame2',
  {
    mode: ScratchCardGame2,
    ui: ScratchCardGame2_UIBindings,
    field: POKE_FIELD,
    chain: { ...GRUB, skins: ['honey'], scale: 0.42 },
    floors: ['night'],
    nurses: [figures.redNurse],
    overField: [rageCounter],
    overLock: [showcase],
  },
  plaster('pokesLeft', '', { ...at(375, 552), tone: 'pink', fontSize: 42, w: 560, label: 'OpenCountLabel' }),
  ...cardBoard(BOARD_Y, 7, card),
  boardShade('SpriteSplash', { ...at(375, BOARD_Y), active: false }),
  button('openGameBtn', 'sky', '换一盒', {
    ...at(375, 1282),
    w: 280,
    size: 'm',
    icon: deskPicture('again_sky'),
    active: false,
  }),
);
