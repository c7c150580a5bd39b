import {
  CircleCollider,
  Digits,
  has,
  node,
  part,
  Skeleton,
  type ComponentClass,
  type NodeSpec,
} from '@/engine';
import { ChainLook } from '@/side/lunPanGame/chain/ChainLook';
import { ChainOverlay } from '@/side/lunPanGame/chain/ChainOverlay';
import { ChainPiece } from '@/side/lunPanGame/chain/ChainPiece';
import { ScratchCardGame_TestDragon } from '@/side/lunPanGame/chain/ScratchCardGame_TestDragon';
import type { TestDragon } from '@/side/lunPanGame/chain/TestDragon';
import { Item_Hurt_MiNi } from '@/side/lunPanGame/Item_Hurt_MiNi';
import { effectNode, loopingEffect } from '../../kit/side/prefabs';
import type { Skin } from '../../kit/skins';
import { picture } from '../../kit/ui';
import { CHAIN_LOOKS, figures, GRUB_TAILS } from '../ani/figures';
import type { Field } from '../layout';

export interface ChainSpec {
  readonly type: ComponentClass<TestDragon>;
  /** One per look or evolution stage. */
  readonly skins: readonly Skin[];
  /** Pixels per chain unit, which sets the difficulty: a smaller scale makes the same path take more turns. */
  readonly scale: number;
  /** Widths and the label's font size, in pixels. They don't depend on `scale`. */
  readonly headSize: number;
  readonly bodySize: number;
  readonly labelSize?: number;
}

/** The natural widths of the skeletons. */
const HEAD_WIDTH = 148;
const BODY_WIDTH = 72;

const PIPE_X = 416;
const PIPE_MOUTH = PIPE_X - 84;

/** A hidden template for a `Recycler`. */
export const flyingNumber = (name: string, type: typeof Item_Hurt_MiNi): NodeSpec =>
  node(
    name,
    { active: false, opacity: 255 },
    has(type, { txt_hurt: part(`${name}Text`, Digits) }),
    node(`${name}Text`, { scale: 0.6 }, has(Digits, { style: 'burn', detail: 0.6 })),
  );

const looping = (name: string, data: typeof figures.ice, scale: number): NodeSpec =>
  loopingEffect(name, data, { active: false, scale });

export function chain(
  { type, skins, scale, headSize, bodySize, labelSize = 31 }: ChainSpec,
  field: Field,
): NodeSpec {
  const isGrub = type === ScratchCardGame_TestDragon;
  const piece = (name: string, size: number, ...look: NodeSpec[]) => [
    has(ChainPiece, { look: part(`${name}Look`), skeleton: part(`${name}Skin`, Skeleton) }),
    node(
      `${name}Look`,
      { scale: size / scale },
      ...look,
      ...(isGrub ? [looping('Freezing', figures.ice, 1)] : []),
    ),
  ];
  const skin = (name: string) => node(`${name}Skin`, {}, has(Skeleton, { autoplay: 'daiji' }));
  const wave = effectNode('shengboSpine', figures.roarWave);
  const headLook = isGrub
    ? [looping('huo_buff', figures.flames, 1), skin('headItem'), wave, effectNode('xue_buff', figures.heal)]
    : [skin('headItem'), wave];
  const tail = node('tail', { x: -26, scale: 0.9, active: false }, has(Skeleton, { autoplay: 'daiji' }));
  const bodyLook = isGrub ? [tail, skin('pointItem')] : [skin('pointItem')];
  // A head stops no shots. The grub's is wider than its body, so the outer lanes would fly through its face.
  const hitSize = isGrub ? headSize : bodySize;
  const pipe = field.isUpright
    ? []
    : [picture('pipe', 'lunPanGame/texture/desk/pipe', { x: PIPE_X, y: field.path[0].y - 2 })];
  return node(
    'testDragon',
    {},
    has(type, {
      corners: field.path.map(({ x, y }) => ({ x: x / scale, y: y / scale })),
      head: part('headItem', ChainPiece),
      overlay: part('hpLabelFather', ChainOverlay),
      ...(!field.isUpright && { pipeMouth: PIPE_MOUTH }),
    }),
    ...skins.map((name) =>
      has(ChainLook, { ...CHAIN_LOOKS[name], ...(isGrub && { tail: GRUB_TAILS[name] }) }),
    ),
    // The grub is too fat for the pipe, which would cover its face.
    ...(isGrub ? pipe : []),
    node(
      'dragonFather',
      { scale },
      node(
        'pointItem',
        { active: false },
        has(CircleCollider, { radius: hitSize / 2 / scale, group: 'body' }),
        ...piece('pointItem', bodySize / BODY_WIDTH, ...bodyLook),
      ),
      node('headItem', { active: false }, ...piece('headItem', headSize / HEAD_WIDTH, ...headLook)),
    ),
    ...(isGrub ? [] : pipe),
    node(
      'hpLabelFather',
      {},
      has(ChainOverlay),
      node('hpLabelItem', { active: false }, has(Digits, { fontSize: labelSize })),
      flyingNumber('numItem', Item_Hurt_MiNi),
      node('dieEffectItem', { active: false, scale: bodySize / BODY_WIDTH }, has(Skeleton)),
    ),
  );
}
