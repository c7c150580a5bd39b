/* Prefab parts shared by the perk and weapon choices. */
import {
  Animation,
  Button,
  has,
  Layout,
  Mask,
  node,
  Particles,
  prefab,
  RichText,
  Skeleton,
  Sprite,
  type NodeSpec,
} from '@/engine';
import { FitWidth } from '@/ui/FitWidth';
import { ChoiceCard } from '@/battle/ui/pop/ChoiceCard';
import { ChoiceCards } from '@/battle/ui/pop/ChoiceCards';
import { clips } from '../kit/clips';
import { badge, button, capsule, inkOn, picture, plaster, shape, text, whole } from '../kit/ui';
import { bursts } from './ani/clips';
import { figures } from './ani/figures';

/**
 * Centres of the three cards, used for both the slots and the glories so that each glow sits
 * behind its card. Cards 232 wide leave gaps of 18, and the outer edges at 250 + 116 = 366 stay
 * within the 375 of half a 750-wide screen.
 */
const SLOT_X = [-250, 0, 250];
/** The face of a card inside its edge. */
const GLEAM = { y: 5, w: 216, h: 436 };

/** Darkens its parent. */
export const shade = (): NodeSpec =>
  node('shade', { w: 750, h: 1334, opacity: 200 }, whole(), has(Sprite, { color: '#140E38' }));

/** The components and children of a card node. */
export const cardParts = () => [
  has(ChoiceCard),
  node(
    'body',
    {},
    has(Animation, { clips: [clips.skill_in, clips.skill_choose, clips.skill_out] }),
    picture('di', 'game/res/word/di_1', { y: -4.5 }),
    capsule(
      'tag',
      '#FFFFFF',
      { y: 191, w: 0, h: 38 },
      has(Layout, { grow: true, paddingLeft: 16, paddingRight: 16 }),
      has(FitWidth, { width: 204 }),
      text('tagLabel', '', 22, { y: 1, color: '#FFFFFF', bold: true }),
    ),
    shape('bubble', 'bubble_q1', { y: 77 }),
    node('icon', { x: 3, y: 78, scale: 1.02 }, has(Sprite)),
    text('perkName', '', 30, { y: -18, w: 206, h: 50, on: 'q1', outlineWidth: 8 }),
    node(
      'desc',
      { y: -110, w: 194, h: 122 },
      has(RichText, { fontSize: 25, lineHeight: 32, wrap: true, color: '#4A3A74' }),
    ),
    node('pips', { y: -189 }, ...[-30, -10, 10, 30].map((x) => shape('pip', 'pip_off', { x }))),
    // As large as fits between the card's rounded corners.
    node(
      'gleam',
      { ...GLEAM, active: false },
      has(Mask),
      node('sheen', {}, has(Skeleton, { data: figures.cardSheen, autoplay: 'animation' })),
    ),
    node('spine', { active: false }, has(Skeleton, { data: figures.cardSpine })),
  ),
  node('Particle2D', { y: 60 }, has(Particles, { burst: bursts.card, autoplay: false })),
];

/**
 * Adds the press behaviour to the shared card parts; `cardParts` alone gives a card that is no
 * button. The size equals that of the slots, and `GLEAM` is cut to fit inside it, so the three
 * change together.
 */
const card = prefab(
  'card',
  { w: 232, h: 456 },
  has(Button, { transition: 'scale', zoom: 0.96 }),
  ...cardParts(),
);

/**
 * Rays behind one card, inactive at first. The entrance clip is on the outer node and the turning
 * skeleton on a child, which keeps the two animations on separate nodes. All three share one name,
 * so only their order tells them apart.
 */
const glory = (x: number): NodeSpec =>
  node(
    'glory',
    { x, active: false },
    has(Animation, { clips: [clips.common_in], autoplay: true }),
    node('rays', {}, has(Skeleton, { data: figures.cardRays, autoplay: 'animation' })),
  );

/**
 * A line of rich text under a button, so that part of it can be coloured by a tag. At 310 it
 * overhangs the 296-wide button by 7 on each side; with 46 between the buttons, neighbouring
 * captions still keep 32 apart.
 */
const caption = (name: string, string: string): NodeSpec =>
  node(
    name,
    { y: -100, w: 310, h: 36 },
    has(RichText, { string, fontSize: 25, bold: true, ...inkOn('dim') }),
  );

/** Narrow enough for the guide's frame around a button to stay on the screen. */
const BUTTON_WIDTH = 296;

/** The layout centres a button that is shown alone. */
const extras = node(
  'extras',
  { y: -284, w: 750, h: 111 },
  has(Animation, { clips: [clips.common_in], autoplay: true }),
  has(Layout, { align: 'center', spacingX: 46 }),
  node(
    'refreshNode',
    { w: BUTTON_WIDTH, h: 111 },
    button('refreshBtn', 'sky', '刷新', {
      w: BUTTON_WIDTH,
      video: '词条换一批',
      label: 'refreshLabel',
      inside: [badge('refreshBadge', { x: 112, y: 50, scale: 1.2 }, '', 'refreshCount')],
    }),
    caption('refreshHint', '更高概率出 <color=#FFD65C>稀有词条</color>'),
  ),
  node(
    'allNode',
    { w: BUTTON_WIDTH, h: 111 },
    button('allBtn', 'sun', '获得全部', { w: BUTTON_WIDTH, video: '词条全都要' }),
    caption('allCount', ''),
  ),
);

/** The three cards below their title. */
export const cardsWithTitle = (title: string): NodeSpec[] => [
  node(
    'cards',
    { y: 87 },
    has(ChoiceCards, { card }),
    node('glories', {}, ...SLOT_X.map(glory)),
    node('slots', {}, ...SLOT_X.map((x, i) => node(`slot${i + 1}`, { x, w: 232, h: 456 }))),
  ),
  node(
    'head',
    { y: 410 },
    has(Animation, { clips: [clips.title_in], autoplay: true }),
    plaster('plaster', title, { fontSize: 54, title: true, label: 'heading', w: 660 }),
  ),
];

/**
 * The full choice: cards and title, plus the row with the refresh and take-all buttons. Use
 * `cardsWithTitle` where those buttons are not wanted. The cards end at 87 - 228 = -141 and the
 * buttons begin at about -228. `extras` is a single object shared by every call, so it must not be
 * changed for one screen.
 */
export const choice = (title: string): NodeSpec[] => [...cardsWithTitle(title), extras];
