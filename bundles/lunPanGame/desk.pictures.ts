/* Icons, shots, wheels and bowls. */
import { ICON_TONES, type IconTone } from '@/side/lunPanGame/icons/iconTones';
import { weapon } from '../../tools/art/art';
import { pad, title } from '../../tools/art/battle';
import type { IconName } from '../../tools/art/icons';
import {
  at,
  drawn,
  each,
  icon,
  layers,
  soft,
  sticker,
  words,
  type Pictures,
  type Recipe,
  type Sheets,
} from '../../tools/art/recipe';
import { bowl, kidneyDish, saucer } from '../../tools/art/side/bowls';
import {
  againArrows,
  bin,
  halo,
  iconFrame,
  laserBeam,
  pipe,
  streak,
  trough,
} from '../../tools/art/side/turnDesk';
import { dropPointer, lid, pillBox, sixSlotWheel, thermometerPointer } from '../../tools/art/side/wheels';
import { weaponPicture } from '../../tools/art/weapons';
import { EIGHT_SLOT_RADIUS, SIX_SLOT_RADIUS } from './layout';

/**
 * `Object.keys` returns plain strings, hence the cast. Each tone gets a tray, a round frame and a
 * lid below, so a tone added to `ICON_TONES` brings three more pictures without further work here.
 */
const TONES = Object.keys(ICON_TONES) as IconTone[];

/** All items have the same size, so that one sprite can show any of them. */
const item = (of: Recipe, angle = 0): Recipe => sticker(layers(72, 72, at(36, 36, of, { angle })), 1.5);
/**
 * A picture of 62 centred on the 72 canvas leaves 5 on each side, so the icon does not touch the
 * edge.
 */
const plain = (name: IconName): Recipe => item(icon(name, 62));

/** Frames, pill boxes and furniture look the same at this resolution, which saves download size. */
const smooth = (svg: string, width?: number): Recipe => ({ ...drawn(svg, width), scale: 1.5 });

/** The page "" serves every mode; the items, each wheel, the bowls and each frame shape have their own. */
export const sheets: Sheets = (path) =>
  /^texture\/(six(?=\/wheel)|eight\d?|bowls|ui|frame\/[a-z]+)[/_]/.exec(path)?.[1].replace('/', ' ') ?? '';

/**
 * The path of a picture also chooses its sheet. `texture/frame/tray_` plus a tone goes to `frame
 * tray` and `texture/eight2/box` to `eight2`, while everything under `texture/desk` goes to the
 * shared page. `texture/six/pointer` is shared as well, since the pattern accepts `six` only
 * before `/wheel`. Moving a picture to another folder therefore changes which modes download it.
 * The wheel and the pill boxes are drawn with the slot radii from layout.ts, so that picture and
 * slot positions cannot drift apart. The basic bullets double as shot images, and bullet.ts holds
 * angles that fit how they are turned here.
 */
export default {
  'texture/desk/trough': smooth(trough()),
  'texture/desk/bin': smooth(bin(), 88),
  'texture/desk/pipe': smooth(pipe()),
  'texture/desk/pad': smooth(pad(), 160),
  'texture/desk/title': { ...drawn(title()), insets: [50, 45, 50, 50] },
  'texture/desk/halo': soft(drawn(halo())),
  'texture/desk/streak': drawn(streak()),
  'texture/desk/again_sky': drawn(againArrows('#0D3B86'), 56),
  'texture/desk/again_gold': drawn(againArrows('#8F3D00'), 56),
  'texture/desk/question': sticker(
    words('?', { face: 'number', size: 76, fill: ['#FFE878', '#F58A0B'], outline: '#8F3D00' }),
  ),

  ...each(TONES, (tone) => [`texture/frame/tray_${tone}`, smooth(iconFrame(tone, false))]),
  ...each(TONES, (tone) => [`texture/frame/round_${tone}`, smooth(iconFrame(tone, true))]),
  ...each(TONES, (tone) => [`texture/frame/lid_${tone}`, smooth(lid(tone))]),

  // Basic bullets.
  'texture/ui/zidan_1': item(drawn(weapon.capsule(), 42), 42),
  'texture/ui/zidan_2': plain('drop'),
  'texture/ui/zidan_4': plain('star'),
  'texture/ui/dao_1': plain('plaster'),
  'texture/ui/dao_2': plain('syringe'),
  'texture/ui/dao_3': plain('dagger'),
  'texture/ui/huo_1': plain('fire'),
  'texture/ui/huo_2': plain('comet'),
  'texture/ui/huo_3': plain('sun'),
  'texture/ui/surprise': plain('gift'),
  // Skills and the heal kit, by row id.
  'texture/ui/icon_8': item(drawn(laserBeam(), 66)),
  'texture/ui/icon_9': item(drawn(weapon.tadpole(), 64)),
  'texture/ui/icon_10': item(drawn(weapon.hair(), 64)),
  'texture/ui/icon_11': item(drawn(weapon.tablet(), 64)),
  'texture/ui/icon_12': weaponPicture(6, 76),
  'texture/ui/icon_15': plain('sparklingHeart'),
  'texture/ui/icon_16': item(drawn(weapon.scalpel(), 66)),

  'texture/six/wheel': drawn(sixSlotWheel(SIX_SLOT_RADIUS)),
  'texture/six/pointer': smooth(dropPointer()),

  'texture/desk/thermometer': smooth(thermometerPointer()),
  'texture/eight/box': drawn(pillBox(['#F3EBFF', '#B991FF', '#7A3BD9', '#5F2BB8'], EIGHT_SLOT_RADIUS)),
  'texture/eight2/box': smooth(pillBox(['#E9F6FF', '#7CC4FF', '#2471D8', '#1A55BD'], EIGHT_SLOT_RADIUS)),
  'texture/eight3/box': smooth(pillBox(['#FFF3E2', '#FFB35C', '#E0561A', '#B23A12'], EIGHT_SLOT_RADIUS)),

  'texture/bowls/saucer': drawn(saucer()),
  'texture/bowls/closed': drawn(bowl(false)),
  'texture/bowls/lifted': drawn(bowl(true), 150),
  'texture/bowls/dish': drawn(kidneyDish()),
} satisfies Pictures;
