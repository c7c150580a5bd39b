/** The radius of a hit on every segment of the field. */
const ALL = Infinity;

/** The actions at one moment of an ultimate. */
export interface Cue {
  /** Hits every segment within this radius. */
  readonly hit?: number;
  readonly sounds?: readonly string[];
}

export interface Show {
  /** The height above the field's centre. Without it, the ultimate starts at the muzzle. */
  readonly y?: number;
  /** The seconds between two "beat" cues. */
  readonly beat?: number;
  /** Keyed by skeleton event, by "start" or "beat", or by a name that the ultimate's class uses. */
  readonly cues: Readonly<Record<string, Cue>>;
}

/** Each ultimate's hits and sounds, by the name of its prefab. */
export const SHOWS: Readonly<Record<string, Show>> = {
  /** Three waves of spurs. */
  bullet_maxguci: { y: 200, cues: { rise: { sounds: ['atk_guciEX'] }, hit: { hit: 375 } } },
  /** Three strikes from a satellite. */
  bullet_maxmoguyun: { y: -150, cues: { thunder: { sounds: ['atk_ccyEX'] }, gongji: { hit: ALL } } },
  /** Three slaps of giant hairs. */
  bullet_maxliangmao: { y: 0, cues: { start: { sounds: ['atk_maoEX2'] }, gongji: { hit: ALL } } },
  /** Four slams of a giant swatter. */
  bullet_maxdianweneff: { y: 0, cues: { start: { sounds: ['wq_dianwenpai'] }, hit: { hit: 300 } } },
  /** Two wheels of burning tablets. */
  bullet_maxyaopian: { y: 200, beat: 0.2, cues: { start: { sounds: ['atk_ypEX'] }, beat: { hit: 400 } } },
  /** A flood of tadpoles. */
  bullet_maxkedou: { y: 200, beat: 0.2, cues: { start: { sounds: ['atk_kd'] }, beat: { hit: ALL } } },

  // These ultimates have classes of their own.
  bullet_maxbandage: {
    cues: { beat: { hit: ALL }, tear: { hit: ALL }, burst: { sounds: ['atk_ckt'] }, hit: { hit: ALL } },
  },
  bullet_maxlonglong: {
    y: 0,
    cues: {
      start: { sounds: ['atk_cs', 'wq_fengdz'] },
      storm: { sounds: ['atk_jl'] },
      beat: { hit: 500 },
      hit: { hit: 800 },
    },
  },
  bullet_maxyiliao: {
    y: 0,
    cues: {
      start: { sounds: ['launch_fz'] },
      hum: { sounds: ['atk_fz'] },
      beat: { hit: ALL },
      charge: { sounds: ['atk_fz2'] },
      hit: { hit: ALL },
    },
  },
  bullet_maxlongjuanfeng: { y: 0, cues: {} },
};

/** All sounds that a bullet prefab plays, if it is an ultimate. */
export const soundsOfShow = (prefab: string): string[] =>
  Object.values(SHOWS[prefab]?.cues ?? {}).flatMap(({ sounds = [] }) => sounds);
