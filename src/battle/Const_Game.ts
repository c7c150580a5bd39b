/** The battle's enumerations. Design tables store these numbers. */

export enum GameStatus {
  /** The battle is being built. */
  waiting = 1,
  playing = 2,
  /** A popup is open: nothing of the battle updates. */
  pause = 3,
  /** The battle was left and torn down. */
  over = 4,
  next = 5,
  /** The chains are being knocked back after a revive, while the player and weapons wait. */
  fuhuo = 6,
}

export enum GameResultType {
  /** A chain's last segment died. */
  win = 1,
  /** A head reached the end of its path. */
  fail = 2,
  revive = 3,
}

/** The column `dragonmode` of the levels. */
export enum PlayerMode {
  /** At the bottom, dragged sideways, firing straight up. */
  moves = 1,
  /** In the middle, aiming at the finger. */
  stands = 2,
}

export enum EffectType {
  /** Plays once where the bullet is. */
  oneTime = 1,
  /** Follows a segment and ticks. */
  continuous = 2,
}

/** The kinds of hit, and of status effect. */
export enum abnormalType {
  normal = 0,
  burn = 1,
  poison = 2,
  freeze = 3,
  /** A whole chain is slowed. */
  jiansu = 4,
  /** A segment takes more damage. */
  armor = 5,
  /** A cloud has targeted this segment, so other clouds pick another. */
  behit = 6,
  fushi = 7,
  zhongshang = 8,
  bleedHp = 9,
}

/** The look of a damage number. */
export enum HurtType {
  normal = 1,
  critical = 2,
  burn = 3,
  heal = 4,
  /** Damage as a percentage of the hit points. */
  hpattack = 5,
}

/** The effect of a row of "dragonbuff": its column `valuetype`. A sum is that of `value[0]` over all rows of a kind. */
export enum BuffType {
  /** Burst: Σ value more shots after each, valuetime[0] seconds apart */
  连续攻击 = 1,
  /** Crit chance: the skill's crit chance + Σ value / 100; a bullet's own rows give the bullet a second crit roll with chance Σ value / 100 */
  暴击几率 = 2,
  /** Attack speed: the cooldown is divided by 1 + (Σ skill value + Σ public value) / 100 + (player cooldown factor − 1) */
  攻击速度 = 3,
  /** Crit damage: the skill's crit multiplier + Σ value / 100; for the bullet's own crit roll the extra is Σ value / 100 instead of 1 */
  暴击伤害 = 4,
  /** Damage: the skill's attack × (1 + Σ skill value / 100) × (1 + Σ public value / 100) */
  伤害加成 = 5,
  /** Pierce count: the bullet passes through Σ value segments before it is spent */
  穿透次数 = 6,
  /** Growing bullet: each update the bullet's scale grows by value[1] of the first row, up to its table scale + Σ value */
  攻击体积变大 = 7,
  /** Burn bonus: burn ticks deal × (1 + Σ value / 100); the burn's duration and tick interval grow by the sums of valuetime[0] and valuetime[1] */
  对燃烧效果加成 = 8,
  /** Without effect. */
  减速效果 = 9,
  /** Without effect. */
  冰冻效果 = 10,
  /** Knock-back: with chance probability[0] %, a hit of Bullet_jiazhi knocks the chain back by value[0] / 2 at speed value[1] */
  击退效果 = 11,
  /** Burn on hit: with chance probability[0] % a hit sets a continuous burn for valuetime[0] s ticking every valuetime[1] s */
  燃烧效果 = 12,
  /** More bullets: each volley fires Σ value more bullets or blades (each weapon lays them out its own way) */
  子弹数量增加 = 13,
  /** Split on hit: the first hit of a bullet splits it into value[0] pieces (value[1] names the piece's bullet where a weapon uses it) */
  子弹击中分裂效果 = 14,
  /** Without effect. */
  中毒效果 = 15,
  /** Bullet speed: × (1 + Σ value / 100) */
  子弹速度加成 = 16,
  /** Burst without cooldown: with chance probability[0] %, valuetime[0] / valuetime[1] more shots, valuetime[1] s apart */
  无cd状态 = 17,
  /** Without effect. */
  穿透效果 = 18,
  /** Fan: with extra bullets, SkillAiXin spreads them over value[0] degrees instead of firing them side by side */
  子弹散射 = 19,
  /** Slow on hit: with chance probability[0] %, unless the chain is already slowed, the chain gets jiansu for valuetime[0] s at ratio value[0] / 100 */
  子弹击中减速效果 = 20,
  /** Bullet_BingHua throws value[0] bolts while it rests */
  攻击释放其他攻击 = 21,
  /** Without effect. */
  攻击范围变大 = 22,
  /** Jackpot: with chance probability[0] %, a hit deals × value[0] / 100 */
  概率爆伤 = 23,
  /** New attack: when the row is added to a skill, the skill gains a fire slot for bullet value[0] */
  获得一个新攻击 = 24,
  /** Faster ticks: a timed bullet's tick interval × (1 − Σ value / 100) */
  缩短武器间隔伤害时间 = 25,
  /** Rising damage: the n-th hit of one bullet (from 0) deals × (1 + min(n × value[0] / 100, value[1] / 100)) */
  攻击伤害递增 = 26,
  /** Longer weapon: a timed bullet's duration + Σ value seconds */
  增加武器持续时间 = 27,
  /** Smaller fall-off: the damage fall-off per target of Bullet_LineLei − Σ value % */
  穿透伤害衰减值缩减 = 28,
  /** Named bullet bonus: when value[1] of the first row equals the bullet's id, damage × (1 + Σ value / 100) */
  指定武器增伤 = 29,
  /** Vulnerable on hit: with chance probability[0] %, the segment gets armor for valuetime[0] s with value value[0] */
  击中易伤效果 = 30,
  /** Sure crit: the skill's crit chance becomes 1; SkillDaShouShuDao also switches its blade and sword waves to their red look */
  攻击必定暴击 = 31,
  /** Same-target bonus: damage × (1 + min(Σ value[0] × earlier hits of this bullet on this segment, Σ value[1]) / 100) */
  同一目标增伤 = 32,
  /** HP-share damage: with chance probability[0] %, a hit also removes current HP × value[0] / 100 from the segment, shown as hpattack */
  触发hp比值伤害 = 33,
  /** Without effect. */
  击杀获得金币加成 = 34,
  /** Without effect. */
  当局金币加成攻击 = 35,
  /** Public: whenever a segment dies, with chance probability[0] % of the first row, an extra perk choice opens (event Game_Word) */
  击杀额外词条获得 = 36,
  /** Bounce: a bullet bounces off the screen edges value[0] more times */
  子弹弹射效果 = 37,
  /** More split pieces: + Σ value pieces (Bullet_KeDou) */
  增加子弹分裂数量 = 38,
  /** Return: Bullet_AnMoBang, once off screen, turns and rolls back to its start, fading out when within 100 of it */
  反方向后退 = 39,
  /** SkillDaShouShuDao sends Σ value more sword waves after its swing */
  指定子弹连续攻击 = 40,
  /** Without effect. */
  击中后灼伤效果 = 41,
  /** Corrode on hit: with chance probability[0] %, fushi for valuetime[0] s every valuetime[1] s; a tick deals attack × value[0] / 100 */
  击中后腐蚀效果 = 42,
  /** The swing of SkillDaShouShuDao plays Σ value times */
  攻击表现播放多次 = 43,
  /** Heavy wound on hit: with chance probability[0] %, zhongshang for valuetime[0] s; its hits deal attack × (1 + value[0] / 100) */
  击中重伤效果 = 44,
  /** Without effect. */
  击中中毒效果 = 45,
  /** The blades of Bullet_RotionDao spin × (1 + Σ value / 100) */
  刀旋转速度 = 46,
  /** Bleed on hit: with chance probability[0] %, bleedHp for valuetime[0] s every valuetime[1] s; a tick deals attack × (1 + value[0] / 100) */
  流血效果 = 47,
  /** Explosion on hit: a hit of Bullet_LongTong sets off an explosion effect with chance probability[0] % */
  命中爆炸效果 = 48,
  /** Bullet_BangZhi_Send ends with a circular slash at double scale */
  棉签圆形斩 = 49,
  /** Bullet_BangZhi_Send fires two fireballs every second while it stays in place after its flight */
  棉签火球 = 50,
  /** Bullet_LiangGenMao attacks with a full spin */
  攻击旋转一圈攻击 = 51,
  /** Bullet_Bandage turns red and ends in an area explosion instead of fading */
  创口贴变红 = 53,
  /** Bullet_ZhongDu leaves a puddle when it bursts */
  击中出毒水 = 54,
  /** Bullet_ZhongDu leaves a vortex instead (wins over 54) */
  击中出毒漩涡 = 55,
  /** The blades of Bullet_RotionDao turn red at intervals and thrust outwards */
  手术刀变红 = 56,
  /** Bullet_GuCi bursts into shards when it is spent */
  爆炸碎裂 = 57,
  /** Public chain slow: chain speed × (1 − Σ value / 100) */
  减速 = 58,
  /** Public: the chains' rage speed-up × (1 − Σ value / 100) */
  减少冲刺效果 = 59,
  /** Public: the draw weight of quality 3 and 4 perk words × (1 + Σ value / 100) */
  高品质概率 = 60,
  /** SkillChongJiBo shows a second tower whenever the perks change */
  寒冰塔新增 = 61,
  /** Bullet_DianWenPai strikes a second time */
  蚊拍二次伤害 = 62,
  /** Bullet_LunPan: the third sector becomes level 2 */
  轮盘蓝色换紫色 = 63,
  /** Bullet_LunPan: the fifth sector becomes level 3 */
  轮盘蓝色换橙色 = 64,
  /** Bullet_LunPan: the chance of the level 3 sectors + Σ value % */
  提高橙色概率 = 65,
  /** Red blades of Bullet_RotionDao deal + value[0] % */
  给旋转红刀加攻击 = 66,
}

/** The scripted offers of a level's first chests, keyed by offer number from 1. */
export class GameWordAction {
  getBoxType1Count = 0;
  getBoxType2Count = 0;
  readonly boxType1Ids: ReadonlyMap<number, number[]>;
  readonly boxType2Ids: ReadonlyMap<number, number[]>;

  /** Each list is an offer's number followed by the ids of its perks or weapons. */
  constructor(perks: number[][] = [], weapons: number[][] = []) {
    const byOffer = (lists: number[][]) =>
      new Map(lists.filter((list) => list.length > 1).map(([offer, ...ids]) => [offer, ids]));
    this.boxType1Ids = byOffer(perks);
    this.boxType2Ids = byOffer(weapons);
  }

  GetArrayByType(box: number): number[] {
    if (box === 1) return this.boxType1Ids.get(this.getBoxType1Count) ?? [];
    if (box === 2) return this.boxType2Ids.get(this.getBoxType2Count) ?? [];
    return [];
  }
}
