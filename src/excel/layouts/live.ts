import { dragoninfo } from './battle';
import { numbers } from './numbers';

/** The live-stream battle and its dungeon variant, and the wheel, bowl and scratch-card modes. */

const shot = {
  id: 'number',
  bulletdesc: 'string',
  bulletname: 'string',
  cdtime: 'number',
  attackbili: 'number',
  flyspeed: 'number',
  bulletres: 'string',
  othervalue: 'number[]',
  skilltime: 'number',
  skillquanzhong: 'number',
} as const;

const tile = numbers('id', 'bufftype', 'buffvalue', 'bufflevel', 'buffquanzhong', 'buffcount', 'buffgailv');

const icon = {
  id: 'number',
  name: 'string',
  type: 'number',
  level: 'number',
  weight: 'number',
  atk: 'number',
} as const;

const weight = { id: 'number', weight: 'number[]' } as const;

const group = numbers('id', 'type', 'hp', 'jieshu');

/** The player and chain columns that all wheel and bowl modes share. */
const pace = numbers(
  'maxLevel',
  'bulletCount',
  'playercd',
  'dragononeMoveTime',
  'startmove',
  'playerHp',
  'skillscale',
);

const refresh = numbers('shuaxincount', 'shuaxinmax', 'shuaxinmin');

const chances = {
  id: 'number',
  startgailv: 'number[]',
  addgailv: 'number[]',
  maxgailv: 'number[]',
  chongzhigailv: 'number[]',
} as const;

const bagua2 = {
  ...chances,
  BoxMagnification: 'number[]',
  Boxweight: 'number[]',
  typeweight: 'number[]',
  ...numbers('citiaoaddgl', 'citiaomax', 'zhiliaoaddgl', 'zhiliaomax'),
  ...pace,
  ...numbers('dragonspeed', 'skillstartlevel', 'skillmaxlevel', 'zhiliamaxlevel'),
  ...refresh,
  dragonatk: 'number',
} as const;

const baguaweight2 = {
  ...weight,
  ...numbers('shuaxinmax', 'shuaxinmin', 'shuaxinHP', 'dragonatkUP', 'specialeffectTime', 'dragonevolve'),
  ...numbers('xuebaomax', 'xuebaomin', 'skillmax', 'skillmin'),
} as const;

const cardGame = numbers(
  'id',
  'playercd',
  'dragononeMoveTime',
  'startmove',
  'playerHp',
  'dragonMaxHp',
  'dragonspeed',
  'dragonMinSpeed',
  'dragonMaxSpeed',
  'atkMinCount',
  'atkMaxCount',
  'ShootMinCount',
  'ShootMaxCount',
  'AttackMinDamage',
  'AttackMaxDamage',
  'openPercent',
);

const cardShot = { id: 'number', name: 'string', des: 'string', type: 'number', atk: 'number' } as const;

const card = {
  id: 'number',
  name: 'string',
  desc: 'string',
  attr: 'number',
  IconImg: 'string',
  type: 'string',
  InitialProbability: 'number',
  AddProbability: 'number',
  MaxProbability: 'number',
  typeDes: 'string',
  typeDes2: 'string',
} as const;

const cardChain = numbers('id', 'hp', 'jieshu');

export const live = {
  fuwanfaguidragonbullet: shot,
  zhibodragonbullet: shot,
  fuwanfaguidragonjichuvalue: tile,
  zhibodragonjichuvalue: tile,
  fuwanfaguidragoninfo: dragoninfo,
  zhibodragoninfo: dragoninfo,

  zhibodaqiang: {
    ...numbers('id', 'citiaoaddgl', 'citiaomax', 'firstctgl', 'xuanzhonggl', 'xuanzhongmax', 'firstgl'),
    ...pace,
    dragonspeed: 'number',
    ...refresh,
  },
  zhibodaqiang2: {
    ...numbers('id', 'citiaoaddgl', 'citiaomax', 'zhiliaoaddgl', 'zhiliaomax', 'firstctgl'),
    ...numbers('xuanzhonggl', 'xuanzhongmax', 'firstgl'),
    ...pace,
    dragonspeed: 'number',
    ...refresh,
    dragonatk: 'number',
  },
  zhibobagua: {
    ...chances,
    ...pace,
    ...numbers('dragonspeed', 'skillstartlevel', 'skillmaxlevel'),
    ...refresh,
  },
  zhibobagua2: bagua2,
  zhibobagua3: bagua2,
  zhibosanxian: {
    ...numbers('id', 'citiaoaddgl', 'citiaomax'),
    ...pace,
    ...numbers('zhuancd', 'zhuanzhanbi', 'zhuancount', 'zhuanaddcount', 'maxzhuancount'),
    ...numbers('dragonspeed', 'ishavecanying'),
    ...refresh,
  },
  zhibobaguabullet: icon,
  zhibobaguabullet2: icon,
  zhibobaguabullet3: icon,
  zhibodaqiangbullet: icon,
  zhibodaqiangbullet2: icon,
  zhibosanxianbullet: icon,
  zhibobaguabulletweight: weight,
  zhibodaqiangbulletweight: weight,
  zhibosanxianbulletweight: weight,
  zhibobaguabulletweight2: baguaweight2,
  zhibobaguabulletweight3: baguaweight2,
  zhibodaqiangbulletweight2: {
    ...weight,
    ...numbers('shuaxinHP', 'caoweiHP', 'shuaxinmax', 'shuaxinmin'),
  },
  zhibobagualevel: group,
  zhibobagualevel2: group,
  zhibobagualevel3: group,
  zhibodaqianglevel: group,
  zhibodaqianglevel2: group,
  zhibosanxianlevel: group,

  zhiboguaguale: cardGame,
  zhibodongdongle: { ...cardGame, OpenCount: 'number' },
  zhiboguagualebullet: cardShot,
  zhibodongdonglebullet: cardShot,
  zhiboguagualecitiao: card,
  zhibodongdonglecitiao: card,
  zhiboguagualelevel: cardChain,
  zhibodongdonglelevel: cardChain,
  zhiboguagualeweight: weight,
  zhibodongdongleweight: weight,
} as const;
