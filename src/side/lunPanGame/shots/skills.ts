/** How a skill is cast. Its prefab decides when and what it hits. */
export interface Skill {
  readonly prefab: string;
  readonly sound: string;
  readonly soundDelay?: number;
  /** Seconds until the turn goes on. */
  readonly wait: number;
  /** The skill plays over the middle of the field instead of leaving the cannon. */
  readonly isCentred?: boolean;
  /** The skill turns to the hero's line of fire. */
  readonly isAimed?: boolean;
  /** Casts this many copies, one every `interval` seconds. */
  readonly repeat?: { readonly count: number; readonly interval: number };
}

/** By row id of the bullet tables. */
export type Skills = Readonly<Record<number, Skill | undefined>>;

/** Each of these hits every live segment. */
export const AREA_SKILLS: Skills = {
  8: { prefab: 'bullet_jiguang', sound: 'atk_bcgm', wait: 2, isAimed: true },
  9: { prefab: 'bullet_maxkedou', sound: 'atk_kd', wait: 3.2, isCentred: true, isAimed: true },
  10: { prefab: 'bullet_maxliangmao', sound: 'atk_maoEX2', wait: 3.2, isCentred: true },
  11: { prefab: 'bullet_maxyaopian', sound: 'atk_ypEX', wait: 2, isCentred: true },
  12: { prefab: 'bullet_maxmoguyun', sound: 'atk_ccyEX', soundDelay: 0.65, wait: 2, isCentred: true },
};

/** The skills of the later eight-slot wheels, which hit along the line of fire. */
export const LINE_SKILLS: Skills = {
  8: { prefab: 'bullet_jiguang2', sound: 'atk_bcgm', wait: 5 },
  9: { prefab: 'bullet_kedou2', sound: 'atk_kd', wait: 4, repeat: { count: 10, interval: 0.2 } },
  11: { prefab: 'bullet_maxyaopian2', sound: 'atk_yp', wait: 2 },
  16: { prefab: 'bullet_shoushudao', sound: 'atk_dao', wait: 2 },
};
