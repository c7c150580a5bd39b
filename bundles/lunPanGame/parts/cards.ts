/* The layout that the two card modes share: card faces, the board and its counters. */
import {
  BlockInput,
  Graphics,
  has,
  node,
  part,
  RichText,
  Sprite,
  type ComponentSpec,
  type NodeSpec,
  type Place,
} from '@/engine';
import { CardBoard } from '@/side/lunPanGame/cards/CardBoard';
import { CardFace } from '@/side/lunPanGame/cards/CardFace';
import { CARD_TONES, cardPicture, type CardTone } from '@/side/lunPanGame/cards/cardLooks';
import { ScratchCardGame_TestDragon } from '@/side/lunPanGame/chain/ScratchCardGame_TestDragon';
import { capsule, picture, text } from '../../kit/ui';
import { at } from '../layout';

/** The natural size of the card images. */
export const CARD = { w: 216, h: 168 };

export const GRUB = { type: ScratchCardGame_TestDragon, headSize: 196, bodySize: 142, labelSize: 50 };

/** The backgrounds by perk `type`. `penalties` are those of the three negative groups. */
export const faceTones = (...penalties: [CardTone, CardTone, CardTone]): Record<string, CardTone> => ({
  词条类型1: 'green',
  词条类型2: 'blue',
  词条类型3: 'blue',
  词条类型4: 'orange',
  词条类型5: penalties[0],
  词条类型6: penalties[1],
  词条类型7: penalties[2],
});

export interface FaceSpec {
  readonly tones: Record<string, CardTone>;
  /** A factor on the natural size. Unlike a node's scale, it keeps the text sharp. */
  readonly size: number;
  readonly fontSize: number;
  /** At the natural size. A small card takes a smaller icon, which leaves room for two readable lines. */
  readonly icon?: number;
}

export const cardFace = (
  name: string,
  { tones, size, fontSize, icon = 86 }: FaceSpec,
  place: Place = {},
): NodeSpec =>
  node(
    name,
    { w: CARD.w * size, h: CARD.h * size, ...place },
    has(CardFace, {
      tones,
      bg: part(`${name}Bg`, Sprite),
      IconImg: part(`${name}Icon`, Sprite),
      des: part(`${name}Des`, RichText),
      BlankSpaceDes: part(`${name}Blank`),
    }),
    picture(`${name}Bg`, cardPicture('face/blank'), { y: -3 * size, scale: size }),
    node(`${name}Icon`, { y: (72 - icon / 2) * size, w: icon * size, h: icon * size }, has(Sprite)),
    node(
      `${name}Des`,
      { y: (1 - icon / 2) * size, w: 196 * size, h: (150 - icon) * size },
      has(RichText, { fontSize, lineHeight: fontSize * 1.05, color: '#FFFFFF', wrap: true }),
    ),
    text(`${name}Blank`, '空白', fontSize * 1.2, {
      w: 180 * size,
      h: 80 * size,
      color: '#B9A088',
      bold: true,
    }),
  );

/** A card shape in the desk's shadow colour. */
export const hollow = (name: string, size: number, place: Place): NodeSpec =>
  node(name, { scale: size, ...place }, has(Sprite, { path: cardPicture('shape'), color: '#08485A' }));

export const cardTemplate = (face: FaceSpec, ...inside: (ComponentSpec | NodeSpec)[]): NodeSpec =>
  node(
    'CardNodeItem',
    { w: CARD.w * face.size, h: CARD.h * face.size, active: false },
    cardFace('face', face),
    hollow('MaskNode', face.size, { opacity: 150, active: false }),
    ...inside,
  );

const counter = (name: string, tone: CardTone, sign: string, place: Place): NodeSpec =>
  node(
    `${name}Counter`,
    place,
    capsule('plate', '#063444', { w: 320, h: 48, opacity: 200 }),
    picture('card', cardPicture(`face/${tone}`), { x: -126, y: -1, scale: 0.31, angle: 7 }),
    text('sign', sign, 42, { x: -126, y: 2, color: '#FFFFFF', outline: CARD_TONES[tone][3] }),
    node(name, { x: 28, y: 1, w: 224, h: 40 }, has(RichText, { fontSize: 28, color: '#FFFFFF', bold: true })),
  );

/** How long the grub stays patient, above the nurse. */
export const rageCounter: NodeSpec = node(
  'rage',
  at(140, 184),
  capsule('plate', '#063444', { w: 256, h: 44, opacity: 200 }),
  picture('mark', cardPicture('perk/kuangbao'), { x: -104, scale: 0.5 }),
  text('rageLabel', '', 24, { x: 22, y: 1, w: 184, h: 36, on: 'dim', bold: true }),
);

const BOARD = { w: 700, h: 556 };

/** Darkens the whole board. */
export const boardShade = (name: string, place: Place): NodeSpec =>
  node(
    name,
    place,
    has(Graphics, {
      shapes: [
        {
          kind: 'rect',
          x: -BOARD.w / 2,
          y: -BOARD.h / 2,
          width: BOARD.w,
          height: BOARD.h,
          radius: 24,
          paint: { fill: '#063444', alpha: 0.3 },
        },
      ],
    }),
  );

/** `y` is the screenshot position of the board's centre. */
export const cardBoard = (y: number, gap: number, template: NodeSpec): NodeSpec[] => [
  counter('typeDes1', 'green', '+', at(196, 632)),
  counter('typeDes2', 'bad', '-', at(554, 632)),
  template,
  node('CardList', at(375, y), has(CardBoard, { gap })),
  node('CardListMask', { ...at(375, y), ...BOARD }, has(BlockInput)),
];
