/* The screen that all turn-based modes share: the field above, the desk below, and the HUD. */
import {
  BlockInput,
  has,
  Label,
  node,
  part,
  Skeleton,
  Widget,
  type ComponentClass,
  type NodeSpec,
  type Prefab,
  type SkeletonData,
} from '@/engine';
import { PlayerHealth } from '@/side/lunPanGame/PlayerHealth';
import { Cannon } from '@/side/lunPanGame/shots/Cannon';
import { TurnHero } from '@/side/lunPanGame/TurnHero';
import { TurnHud } from '@/side/lunPanGame/TurnHud';
import type { TurnMode, TurnMode_UIBindings } from '@/side/lunPanGame/TurnMode';
import type { Floor } from '../../kit/floors';
import { pauseButton, sideGame } from '../../kit/side/prefabs';
import { progressLine, titlePlate, unlockLine } from '../../kit/side/titlePlate';
import { button, picture, whole } from '../../kit/ui';
import { figures } from '../ani/figures';
import { DESK_BLEED, type Field } from '../layout';
import { chain, type ChainSpec } from './chain';
import { scenery } from './scenery';

export interface TurnGameSpec<U extends TurnMode_UIBindings> {
  readonly mode: ComponentClass<TurnMode<U>>;
  readonly ui: ComponentClass<U>;
  /** For a mode that has no row in the hub's or the dungeons' table. */
  readonly title?: string;
  readonly field: Field;
  readonly chain: ChainSpec;
  /** One of each per look. */
  readonly floors: readonly Floor[];
  readonly nurses: readonly SkeletonData[];
  /** Nodes that belong to the field rather than the desk. */
  readonly overField?: readonly NodeSpec[];
  /** A node "playerHealth" that shows the HP. By default they are hidden. */
  readonly health?: NodeSpec;
  /** Nodes that can be touched while the desk is locked. */
  readonly overLock?: readonly NodeSpec[];
  /** The caption of the developer's test button. */
  readonly test?: string;
}

export const deskPicture = (name: string): string => `lunPanGame/texture/desk/${name}`;

const SCREEN = { w: 750, h: 1334 };

/** A layer in screenshot coordinates that keeps to the bottom of a taller screen. */
const deskLayer = (name: string, ...inside: NodeSpec[]): NodeSpec =>
  node(name, SCREEN, has(Widget, { bottom: 0 }), ...inside);

/** The nurse. Her node stands at the muzzle. */
function hero(nurses: readonly SkeletonData[], { muzzle, centre, isUpright }: Field): NodeSpec {
  const body = isUpright ? { x: 0, y: -120 } : { x: -153, y: 22 };
  const feet = isUpright ? { x: 0, y: -157 } : { x: -137, y: -60 };
  const nursePlace = isUpright ? { ...feet, scale: 0.64 } : {};
  return node(
    'playerNode',
    muzzle,
    has(TurnHero, { skeletons: nurses.map((_, i) => part(`playerSpine${i}`, Skeleton)) }),
    picture('pad', deskPicture('pad'), feet),
    node(
      'playerHuoSpine',
      { ...body, active: false },
      has(Skeleton, { data: figures.flames, autoplay: 'animation' }),
    ),
    ...nurses.map((data, i) =>
      node(`playerSpine${i}`, nursePlace, has(Skeleton, { data, autoplay: 'daiji' })),
    ),
    node(
      'wenHaoNode',
      { x: body.x + 84, y: body.y + 84, scale: 0 },
      picture('mark', deskPicture('question'), { scale: 0.5, angle: -12 }),
    ),
    node('cannon', { angle: isUpright ? 90 : 0 }, has(Cannon)),
    node('fieldCentre', { x: centre.x - muzzle.x, y: centre.y - muzzle.y }),
  );
}

const hud = (title: string): NodeSpec =>
  titlePlate(
    deskPicture('title'),
    title,
    has(TurnHud, { title: part('titleLabel', Label) }),
    unlockLine(),
    progressLine(),
  );

const developerButtons = (test: string): NodeSpec =>
  node(
    'developerButtons',
    { w: 130, h: 170, active: false },
    has(Widget, { top: 12, left: 8 }),
    ...[
      ['winBtn', '胜利'],
      ['lostBtn', '失败'],
      ['testBtn', test],
    ].map(([name, caption], i) => button(name, 'off', caption, { size: 's', w: 130, y: 56 - 56 * i })),
  );

/** `onDesk` are the mode's controls, placed with `at`. */
export function turnGame<U extends TurnMode_UIBindings>(
  name: string,
  spec: TurnGameSpec<U>,
  ...onDesk: NodeSpec[]
): Prefab {
  const { mode, ui, title = '', field, overField = [], overLock = [], test = '测试回退' } = spec;
  const deskHeight = SCREEN.h + DESK_BLEED - field.deskTop;
  const nurse = hero(spec.nurses, field);
  const desk = picture(
    'desk',
    deskPicture(`desk_${field.deskTop}`),
    { w: 750, h: deskHeight },
    has(Widget, { left: 0, right: 0, bottom: -DESK_BLEED }),
  );
  return sideGame(
    name,
    has(mode as ComponentClass<TurnMode>, { auto_ui: part('', ui) }),
    has(ui),
    scenery(spec.floors, field),
    chain(spec.chain, field),
    node('bulletFather', {}),
    desk,
    nurse,
    spec.health ?? node('playerHealth', {}, has(PlayerHealth)),
    ...overField,
    deskLayer('controls', ...onDesk),
    developerButtons(test),
    node('lockViewNode', SCREEN, whole(), has(BlockInput)),
    deskLayer('overLock', ...overLock),
    hud(title),
    pauseButton(),
  );
}
