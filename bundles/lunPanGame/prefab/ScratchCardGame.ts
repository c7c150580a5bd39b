/*
 * Assembles the scratch-card screen: a board of foil-covered cards, a row for opened perks and a
 * fire button. Every card is made from one template, in which the foil node carries both the
 * scratchable mask and the component that reports progress. The perk row holds hidden faces over
 * hollow places, and `OpenedPerks` gets those faces from left to right.
 */
import { has, Label, node, part, ScratchMask, Sprite } from '@/engine';
import { CardFace } from '@/side/lunPanGame/cards/CardFace';
import { cardPicture } from '@/side/lunPanGame/cards/cardLooks';
import { OpenedPerks } from '@/side/lunPanGame/cards/OpenedPerks';
import { ScratchCard } from '@/side/lunPanGame/cards/ScratchCard';
import { ScratchCard_CardNodeItem } from '@/side/lunPanGame/cards/ScratchCard_CardNodeItem';
import { ScratchCardGame, ScratchCardGame_UIBindings } from '@/side/lunPanGame/cards/ScratchCardGame';
import { button, picture, shape, text } from '../../kit/ui';
import { figures } from '../ani/figures';
import { at, CARD_FIELD, SEAL_TONES } from '../layout';
import {
  CARD,
  cardBoard,
  cardFace,
  cardTemplate,
  faceTones,
  GRUB,
  hollow,
  rageCounter,
} from '../parts/cards';
import { turnGame } from '../parts/turnGame';

/**
 * The small face below spreads this one, so a change of tones reaches both the cards and the perk
 * row.
 */
const FACE = { tones: faceTones('bad', 'bad', 'bad'), size: 1, fontSize: 35 };
/** Legible at the size of the row of opened perks. */
const SMALL_FACE = { ...FACE, fontSize: 42, icon: 58 };
/**
 * Shared by the locked shape and the real button, so that one lies exactly over the other.
 */
const FIRE_PLACE = { ...at(375, 1275), w: 360 };
/** A deck holds at most seven perks. */
const SLOTS = Array.from({ length: 7 }, (_, i) => ({ name: `xiao_${i + 1}`, x: 100 * (i - 3) }));

/**
 * The foil is laid out five grid cells wide and scaled up to the card. With more than 25 cells, a tap would reveal a
 * card's colour without opening it.
 */
const FOIL_SCALE = CARD.w / 200;
/**
 * The height is divided by the scale that is later applied to the node, so the scaled foil
 * measures exactly `CARD.w` by `CARD.h`. At a scale of 1.2, for instance, a card 240 wide gets a
 * foil of 200.
 */
const FOIL = { w: 200, h: CARD.h / FOIL_SCALE };

/**
 * The sheet is 2 units larger than the foil, which gives 1 unit of overlap on each side and leaves
 * no bare edge. The seal is scaled by the inverse of the foil's scale, so its picture keeps its
 * own size. Both components on the foil node are found through the name foil, so renaming it means
 * changing three references.
 */
const card = cardTemplate(
  FACE,
  has(ScratchCard_CardNodeItem, {
    CardNode: part('foil', ScratchCard),
    card_mask: part('seal', Sprite),
    covers: SEAL_TONES.map((tone) => cardPicture(`seal/${tone}`)),
  }),
  node(
    'foil',
    { ...FOIL, scale: FOIL_SCALE },
    has(ScratchCard, { mask: part('foil', ScratchMask), progress: part('rubbed', Label) }),
    has(ScratchMask),
    picture('sheet', cardPicture('foil'), { w: FOIL.w + 2, h: FOIL.h + 2 }),
    node('seal', { y: 24, scale: 1 / FOIL_SCALE }, has(Sprite)),
    text('hint', '刮一刮', 27, { y: -29, w: 170, h: 36, color: '#FFFFFF', outline: '#55709A' }),
    text('rubbed', '', 18, { y: -55, w: 170, h: 23, color: '#3F5878', bold: true }),
  ),
);

/**
 * With seven slots, `x` runs from -300 to 300 around the centre at 375. The hollows are listed
 * before the faces, so a face that becomes active covers its hollow.
 */
const openedPerks = node(
  'SkillListNode',
  at(375, 556),
  has(OpenedPerks, { faces: SLOTS.map(({ name }) => part(`${name}Face`, CardFace)) }),
  ...SLOTS.map(({ x }) => hollow('hollow', 0.43, { x, opacity: 110 })),
  ...SLOTS.map(({ name, x }) => node(name, { x }, cardFace(`${name}Face`, SMALL_FACE, { active: false }))),
);

/**
 * The locked shape has no button behaviour and is visible from the start. The button in the same
 * place starts inactive.
 */
export default turnGame(
  'ScratchCardGame',
  {
    mode: ScratchCardGame,
    ui: ScratchCardGame_UIBindings,
    field: CARD_FIELD,
    chain: { ...GRUB, skins: ['fever', 'berry'], scale: 0.85 },
    floors: ['mint', 'kids'],
    nurses: [figures.redNurse, figures.blueNurse],
    overField: [rageCounter],
  },
  ...cardBoard(940, 12, card),
  shape(
    'lockedFire',
    'button_off',
    { ...FIRE_PLACE, h: 111 },
    text('caption', '开火', 46, { y: 7, on: 'off' }),
  ),
  button('openGameBtn', 'sun', '开火', { ...FIRE_PLACE, fontSize: 46, active: false }),
  openedPerks,
);
