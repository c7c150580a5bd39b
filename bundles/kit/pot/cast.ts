/* The ten roles of the merge-pot games, and their skeletons. */
import type { Figure } from '@/engine';
import { BLOW_DELAY } from '@/side/MiNiGameCommon/pot/PotUnit';
import { fx, fxLoop, spray } from '../figures';
import { M } from '../moves';
import { imagePart } from '../parts';
import { folkFigure, germFigure, splat, type FolkKind, type FolkTool, type GermKind } from '../side';
import type { Skin } from '../skins';

/** `prefab`, `spine` and `image` are the role tables' "Prefab", "Mosterspine" and "Mosterimg". */
export interface Rank {
  readonly star: number;
  readonly prefab: string;
  readonly spine: string;
  readonly image: string;
  readonly folk: FolkKind;
  readonly germ: GermKind;
  readonly skin: Skin;
}

export const RANKS: readonly Rank[] = (
  [
    ['Player8', 'guai9', 'guai_11', 'drop', 'drip', 'snot'],
    ['Player2', 'guai3', 'guai_6', 'plaster', 'knob', 'gummy'],
    ['Player4', 'guai5', 'guai_9', 'tablet', 'rod', 'chill'],
    ['Player9', 'guai10', 'guai_1', 'cotton', 'sneeze', 'honey'],
    ['Player3', 'guai4', 'guai_3', 'syringe', 'twin', 'berry'],
    ['Player1', 'guai2', 'guai_12', 'soap', 'puff', 'mould'],
    ['Player6', 'guai7', 'guai_2', 'roll', 'burr', 'fever'],
    ['Player7', 'guai8', 'guai_10', 'bottle', 'gem', 'vapour'],
    ['Player11', 'guai12', 'guai_4', 'warmer', 'grub', 'snot'],
    ['Player12', 'guai13', 'guai_5', 'kit', 'brute', 'berry'],
  ] as const
).map(([prefab, spine, image, folk, germ, skin], i) => ({
  star: i + 1,
  prefab,
  spine,
  image,
  folk,
  germ,
  skin,
}));

/** The size of a role's portrait in the reveal popup. */
export const PORTRAIT = { w: 272, h: 280 } as const;

/** A walker's lunge peaks at 65 % of its attack, which is when the blow must land. */
const ATTACK_SECONDS = BLOW_DELAY / 0.65;

const showcase = ({ spine }: Rank): Figure =>
  fxLoop(
    1.2,
    [
      [
        'body',
        [
          0,
          0,
          -PORTRAIT.h / 2,
          imagePart(`res/role/${spine}`, PORTRAIT.w, PORTRAIT.h, PORTRAIT.w / 2, PORTRAIT.h),
        ],
        (bone) => [M.breathe(bone, 1.2, 0.06, 2), M.bob(bone, 1.2, 16, 2), M.sway(bone, 1.2, 4)],
      ],
    ],
    { name: 'daiji' },
  );

const twinkle = (i: number) =>
  spray(`spark${i}`, 0, 0, 0, 'spark:FFF3A0', 5, { t: i * 2, d: 2, R: 280, w: 44, a: i * 36, fall: 0 });

const revealGlow = (): Figure =>
  fxLoop(6, [
    ['rays', [0, 0, 0, 'rays:FFE36B:12', 760, { o: 0.75 }], (bone) => M.spin(bone, 6, -0.5)],
    ['glow', [0, 0, 0, 'glow:FFF3A0', 520], (bone) => M.pulse(bone, 6, 0.12, 4)],
    ...[0, 1, 2].map(twinkle),
  ]);

const friendDeath = (): Figure =>
  fx(0.45, [
    spray('puff', 0, 0, 0, 'puff:FFFFFF', 6, { d: 0.45, R: 44, w: 40, up: 14, fall: -18, spin: 40 }),
  ]);

export interface CastStyle {
  sizeOf(rank: Rank): number;
  toolOf?(rank: Rank): FolkTool;
}

/** The skeletons that both games need. Each role has a helper, a germ, and a showcase named by `spine`. */
export function castFigures({ sizeOf, toolOf }: CastStyle) {
  const roles = RANKS.flatMap((rank): [string, () => Figure][] => {
    const options = { size: sizeOf(rank), attackSeconds: ATTACK_SECONDS };
    return [
      [`folk${rank.star}`, () => folkFigure({ kind: rank.folk, hold: toolOf?.(rank) }, options)],
      [`germ${rank.star}`, () => germFigure({ kind: rank.germ, skin: rank.skin }, options)],
      [rank.spine, () => showcase(rank)],
    ];
  });
  return { ...Object.fromEntries(roles), revealGlow, friendDeath, enemyDeath: () => splat('snot', 90, 0.45) };
}
