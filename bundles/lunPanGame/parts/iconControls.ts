/* The controls of the modes that deal icons: tray, bin, start button and refresh. */
import { BlockInput, has, node, part, type NodeSpec, type Place, type Props } from '@/engine';
import { IconBullet, IconBullet2 } from '@/side/lunPanGame/icons/IconBullet';
import { framePath, itemPath, type FrameShape } from '@/side/lunPanGame/icons/iconTones';
import { IconTray } from '@/side/lunPanGame/icons/IconTray';
import { RefreshButton } from '@/side/lunPanGame/icons/RefreshButton';
import { Slot } from '@/side/lunPanGame/icons/Slot';
import { SlotPrompt } from '@/side/lunPanGame/wheels/SlotPrompt';
import { effectNode, loopingEffect, numberLabel } from '../../kit/side/prefabs';
import { button, picture, plaster, shape, text, videoMark } from '../../kit/ui';
import { figures } from '../ani/figures';
import { at } from '../layout';
import { deskPicture } from './turnGame';

export interface IconSpec {
  readonly slotShape: FrameShape;
  /** The images of a basic bullet, from the weakest to the strongest. */
  readonly bulletPictures: readonly string[];
  /** Uses the later wheels' icon. */
  readonly sparkles?: boolean;
  /** A hint that also matters while the tray is closed. */
  readonly keepsHint?: boolean;
}

export const START_PLACE = { ...at(375, 1275), w: 330 };
/** Where a mode's refresh button stands. */
export const REFRESH_PLACE = { ...at(650, 1272), w: 176 };

/** The offset of a lid's centre from its slot, towards the centre of the box. */
export const LID_OFFSET = -10;

/** Neighbours in the tray are more than the merge distance apart, so that a tap merges nothing. */
const ICON_WIDTH = 124;

export const sparkle = (name: string, place: Place = {}): NodeSpec =>
  loopingEffect(name, figures.sparkle, { active: false, ...place });

function iconTemplate({ slotShape, bulletPictures, sparkles }: IconSpec): NodeSpec {
  const isLid = slotShape === 'lid';
  return node(
    'bulletItemNode',
    { w: ICON_WIDTH, h: ICON_WIDTH, active: false },
    has(sparkles ? IconBullet2 : IconBullet, { slotShape, bulletPictures }),
    picture('waiFaGuang', deskPicture('halo')),
    picture('iconSprite', framePath('tray', 'grey'), { y: -3 }),
    node(
      'slotFrame',
      {},
      picture(
        'minIconSprite',
        framePath(slotShape, 'grey'),
        isLid ? { y: LID_OFFSET } : { y: -3, scale: 0.94 },
      ),
    ),
    picture('tuBiaoSprite', itemPath(bulletPictures[0]), { y: 14, scale: isLid ? 0.84 : 0.94 }),
    numberLabel('numLabel', 40, isLid ? 76 : 96, { y: isLid ? -23 : -28 }),
    ...(sparkles ? [sparkle('eff')] : []),
  );
}

/** A `Slot` whose icon is its own child, above `inside`. */
export const slot = (name: string, place: Place, props: Props<Slot> = {}, ...inside: NodeSpec[]): NodeSpec =>
  node(
    name,
    place,
    has(Slot, { holder: part(`${name}Holder`), ...props }),
    ...inside,
    node(`${name}Holder`, {}),
  );

/** Covers the screen while the player chooses a slot. Put it last. */
export const slotPrompt = (name: string, string: string): NodeSpec =>
  node(
    name,
    { w: 750, h: 1334, active: false },
    has(BlockInput),
    has(SlotPrompt),
    node('prompt', at(375, 520), plaster('ribbon', string, { tone: 'gold', fontSize: 34, w: 640 })),
  );

/** Two lines of help in the desk's lower left corner. */
export const deskHint = (string: string): NodeSpec =>
  text('hint', string, 23, { ...at(98, 1036), w: 156, h: 72, align: 'left', color: '#DDFBF1' });

function refreshButton(): NodeSpec {
  const mark = { x: -48, y: 5 };
  const spec = button('resetBtn', 'sky', '', {
    ...REFRESH_PLACE,
    size: 'm',
    active: false,
    inside: [
      picture('freeIcon', deskPicture('again_sky'), { ...mark, scale: 0.72 }),
      node('shuaXinVideoIcon', mark, videoMark('副本刷新子弹', 'sky', 36)),
      text('caption', '刷新', 31, { x: 22, y: 5, w: 92, h: 50, on: 'sky' }),
      text('shuaxinCountLabel', '', 24, { y: -40, on: 'sky' }),
    ],
  });
  return { ...spec, components: [...spec.components, has(RefreshButton)] };
}

/** What only serves to place icons. */
const AIDS = ['trough', 'laJiXiangNode', 'lockedStart'];

/** List these after the slots, so that a dragged icon is drawn above everything else. */
export const iconControls = (icons: IconSpec, ...buttons: NodeSpec[]): NodeSpec[] => [
  picture('trough', deskPicture('trough'), at(375, 1154)),
  picture('laJiXiangNode', deskPicture('bin'), at(86, 1274)),
  shape(
    'lockedStart',
    'button_off',
    { ...START_PLACE, h: 111 },
    text('caption', '开始', 46, { y: 7, on: 'off' }),
  ),
  button('openGameBtn', 'sun', '开始', { ...START_PLACE, fontSize: 46, active: false }),
  refreshButton(),
  ...buttons,
  node(
    'bulletPoolNode',
    at(375, 1152),
    has(IconTray, {
      aids: [...AIDS, ...(icons.keepsHint ? [] : ['hint'])].map((name) => part(name)),
    }),
    iconTemplate(icons),
  ),
  effectNode('hechengEffect', figures.merge),
];
