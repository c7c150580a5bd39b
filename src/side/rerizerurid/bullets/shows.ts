/* Each ultimate's hits and sounds. The skeletons are those of the main battle's ultimates. */
import type { Cue as BattleCue } from '@/battle/bullets/ultimates/shows';
import type { BulletRow } from '../Const_FuBenGui_Game';
import { speedOf } from './BaseFuBenGuiBullet';

/** The radius of a hit on every segment. */
const ALL = Infinity;

export interface Cue extends BattleCue {
  /** Shows no toast if the hit finds no segment. */
  readonly isQuiet?: boolean;
  readonly endsAct?: boolean;
}

/** One phase of an ultimate. */
export interface Act {
  /** The animation of each visible skeleton, by node name. One that is playing already goes on. */
  readonly play: Readonly<Record<string, string>>;
  /** The act lasts this long, or until the ultimate is `untilAge` seconds old, or else until an animation ends. */
  readonly seconds?: number;
  readonly untilAge?: number;
  /** Hits at an interval: the segments within a radius, or those that the collider touches. */
  readonly beat?: { readonly every: number; readonly reach: number | 'touched' };
  /** Upward speed, in pixels per second. */
  readonly rise?: number;
  readonly sound?: string;
}

export interface Show {
  /** The height above the field's centre. Without it, the ultimate starts at the player. */
  readonly y?: number;
  readonly acts: readonly Act[];
  /** Keyed by skeleton event. */
  readonly cues?: Readonly<Record<string, Cue>>;
  /** Each sound stops the previous one. */
  readonly isMonophonic?: boolean;
}

const PLASTER_FLIGHT = 400;

/** By the name of the prefab. Where a row has `othervalue`, it holds the lifetime and the interval of the hits. */
export const SHOWS: Readonly<Record<string, (row: BulletRow) => Show>> = {
  bullet_maxyiliao: ({ othervalue: [life, every] }): Show => {
    const hold = { play: { ani2: 'animation' }, beat: { every, reach: 400 } };
    return {
      y: 300,
      acts: [
        { play: { ani1: 'animation' }, sound: 'launch_fz' },
        { ...hold, untilAge: 2 },
        { ...hold, untilAge: life, sound: 'atk_fz' },
        { play: { ani3: 'animation' } },
      ],
      cues: { charge: { sounds: ['atk_fz2'] }, hit: { hit: 400 } },
      isMonophonic: true,
    };
  },
  bullet_maxyaopian: () => ({
    y: 300,
    acts: [{ play: { ani: 'animation' }, beat: { every: 0.2, reach: 400 }, sound: 'atk_ypEX' }],
  }),
  bullet_maxmoguyun: () => ({
    y: 300,
    acts: [{ play: { ani: 'animation' } }],
    cues: { thunder: { sounds: ['atk_ccyEX'] }, gongji: { hit: 400 } },
  }),
  bullet_maxlonglong: (): Show => ({
    y: 300,
    acts: [
      { play: { spine: 'appear' }, sound: 'atk_cs' },
      {
        play: { spine: 'loop', ani2: 'animation' },
        untilAge: Infinity,
        beat: { every: 0.5, reach: 500 },
        sound: 'atk_jl',
      },
      { play: { spine: 'scatter', ani2: 'animation' } },
    ],
    cues: { hit: { hit: 500, endsAct: true } },
  }),
  bullet_maxliangmao: () => ({
    y: 100,
    acts: [{ play: { ani: 'animation' }, sound: 'atk_maoEX2' }],
    cues: { gongji: { hit: ALL } },
  }),
  bullet_maxkedou: () => ({
    y: 300,
    acts: [{ play: { ani: 'appear' }, beat: { every: 0.2, reach: 450 }, sound: 'atk_kd' }],
  }),
  bullet_maxbandage: (row): Show => ({
    acts: [
      { play: { ani: 'animation' }, rise: speedOf(row), seconds: PLASTER_FLIGHT / speedOf(row) },
      { play: { ani: 'stick' }, seconds: 2, beat: { every: 0.5, reach: 400 } },
      { play: { baozha: 'animation' }, sound: 'atk_ckt' },
    ],
    cues: { tear: { hit: ALL, isQuiet: true, endsAct: true }, hit: { hit: 400 } },
  }),
  bullet_maxguci: () => ({
    y: 200,
    acts: [{ play: { ani: 'animation' } }],
    cues: { rise: { sounds: ['atk_guciEX'] }, hit: { hit: 375 } },
  }),
  bullet_jiguang: ({ othervalue: [life, every] }) => {
    const beat = { every, reach: 'touched' } as const;
    return {
      acts: [
        { play: { jiguang: 'chuxian' }, beat, sound: 'atk_bcgm' },
        { play: { jiguang: 'animation' }, beat, untilAge: life },
        { play: { jiguang: 'xiaoshi' }, beat },
      ],
    };
  },
};

/** The sounds of an ultimate, from the bundle "audio". */
export function soundsOf(row: BulletRow): string[] {
  const { acts, cues = {} } = SHOWS[row.bulletres](row);
  return [
    ...acts.flatMap(({ sound = [] }) => sound),
    ...Object.values(cues).flatMap(({ sounds = [] }) => sounds),
  ];
}
