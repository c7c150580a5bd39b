/* The eight-slot wheel, a pill box with a thermometer for its pointer. */
import { has, node, part, type NodeSpec } from '@/engine';
import { framePath, ICON_TONES, type IconTone } from '@/side/lunPanGame/icons/iconTones';
import { SlotPrompt } from '@/side/lunPanGame/wheels/SlotPrompt';
import { Slot } from '@/side/lunPanGame/icons/Slot';
import { SpecialMarkers } from '@/side/lunPanGame/wheels/SpecialMarkers';
import { rotateVector } from '@/side/MiNiGameCommon/vectors';
import { effectNode } from '../../kit/side/prefabs';
import { picture, text } from '../../kit/ui';
import { figures } from '../ani/figures';
import { EIGHT_SLOT_RADIUS, WHEEL_CENTRE } from '../layout';
import { deskHint, LID_OFFSET, slot, sparkle } from './iconControls';
import { deskPicture } from './turnGame';

export interface Marker {
  readonly tone: IconTone;
  readonly caption: string;

  readonly image: NodeSpec;
}

const SLOTS = Array.from({ length: 8 }, (_, i) => ({
  name: `slot${i}`,
  angle: -45 * i,
  place: rotateVector({ x: 0, y: EIGHT_SLOT_RADIUS }, -45 * i),
}));

/** `side` is 1 for the caption above the image, -1 for below: it starts at the wide end of the lid. */
const marker = (name: string, { tone, caption, image }: Marker, side: 1 | -1): NodeSpec =>
  node(
    name,
    { w: 104, h: 104 },
    node('pan', {}, picture('lid', framePath('lid', tone), { y: LID_OFFSET })),
    node('image', { y: -15 * side, scale: 0.82 }, image),
    text('caption', caption, 24, {
      y: 26 * side,
      w: 104,
      h: 32,
      color: '#FFFFFF',
      outline: ICON_TONES[tone][3],
    }),
    sparkle('bg'),
  );

const AGAIN: Marker = {
  tone: 'gold',
  caption: '再来三次',
  image: picture('arrows', deskPicture('again_gold')),
};

/**
 * `folder` names the box's image, and `special` is the marker that starts on the bottom slot. If the markers can be
 * moved, the prefab also needs a `slotPrompt('changePosView', ...)`.
 */
export const pillBox = (folder: string, special: Marker, isMovable = false): NodeSpec[] => [
  node(
    'wheel',
    WHEEL_CENTRE,
    picture('box', `lunPanGame/texture/${folder}/box`),
    node(
      'zhuanPanNode',
      {},
      has(SpecialMarkers, {
        slots: SLOTS.map(({ name }) => part(name, Slot)),
        changePosView: isMovable ? part('changePosView', SlotPrompt) : null,
      }),
      ...SLOTS.map(({ name, angle, place }) => slot(name, place, { frameAngle: angle })),
      marker('index0Node', AGAIN, 1),
      marker('index4Node', special, -1),
    ),
    node('pickMarks', {}, ...SLOTS.map(({ place }) => sparkle('mark', place))),
    node('sheNode', {}, picture('thermometer', deskPicture('thermometer'), { y: 37 })),
    effectNode('chouzhongEffect', figures.picked),
  ),
  deskHint('拖入空格\n相同的合成'),
];
