/*
 * Turns the names held in table rows into a flat list of asset references. A declarative map
 * gives, per table, the asset kind, the bundle, a path prefix and a function that picks names from
 * a row; small helpers build the names that need padding, suffixes or star levels. The exported
 * function walks that map, joins prefix and name, and keeps one entry per bundle and path. Nothing
 * here tests whether an asset exists; the result says what is expected and which row asked for it.
 */
import type { Row, TableName } from '@/excel';
import type { Role } from '@/side/MiNiGameCommon/pot/roles';
import type { Loaded } from './problem';

/** An image, prefab, skeleton or sound that a table refers to. */
export interface NamedAsset {
  kind: 'picture' | 'prefab' | 'skeleton' | 'sound';
  bundle: string;
  /** Starts with `ANYWHERE` if the asset may be in any folder of the bundle. */
  path: string;
  /** Table and row. */
  place: string;
}

/**
 * Numbers are allowed because a name is simply appended to its prefix: 3 after 'res/icon/wall_'
 * gives 'res/icon/wall_3'. Zero counts as a name, so a selector has to turn it into '' to have it
 * skipped, as the || '' in dragonlevel does.
 */
type Names = readonly (string | number)[];

/** For each table: asset kind, bundle, path prefix and the names in a row. Empty names are ignored. */
type Sources = {
  /**
   * The mapped type hands each selector the row type of its own table, so a misspelt column fails
   * to compile. Tables are optional, and one without an entry contributes no assets.
   */
  readonly [T in TableName]?: readonly [NamedAsset['kind'], string, string, (row: Row<T>) => Names][];
};

/**
 * Skin 7 becomes '07', which leads to 'ani/head/bd_07'; 12 stays '12'.
 */
const twoDigits = (skin: number) => String(skin).padStart(2, '0');

/** The path prefix for side games, which choose their own folders. */
export const ANYWHERE = '*/';

/**
 * Each attribute needs two pictures: id 5 asks for shuxing_5_da and shuxing_5_xiao.
 */
const sizes = ({ id }: Row<'attributeType'>) => [`${id}_da`, `${id}_xiao`];

/** A defender has a prefab for each star level; a monster has no level and one prefab. */
const gardenPrefabs = ({ prefabs, Starlevel }: Row<'zhibozhongjiangshijs'>) =>
  Starlevel > 0 ? [1, 2, 3, 4].map((star) => `${prefabs}_${star}`) : [prefabs];

/**
 * Shared by two tables whose rows fit Role, with only the bundle differing. The result is an
 * ordinary list, so a table that also needs pictures can spread it into a longer one.
 */
const potRoleAssets = (bundle: string): [NamedAsset['kind'], string, string, (row: Role) => Names][] => [
  ['prefab', bundle, ANYWHERE, (row) => [row.Prefab]],
  ['skeleton', bundle, ANYWHERE, (row) => [row.Mosterspine]],
  ['sound', bundle, ANYWHERE, (row) => [row.Audio]],
];

/** The coin dungeon is not listed, because it uses the assets of main levels. */
const sources: Sources = {
  dragonlevel: [
    ['prefab', 'game', 'prefabs/bg/bg_', (row) => row.Levelbg],
    ['prefab', 'game', 'prefabs/bg/wall', (row) => row.Levelbg],
    ['skeleton', 'game', 'ani/guigui/gui0', (row) => [row.dragontagres || '']],
    ['skeleton', 'home', 'ani/hallBossAni/', (row) => [row.bossSpineName]],
    ['picture', 'home', 'res/changeLevel/dragonIcon/', (row) => [row.bossIcon]],
  ],
  dragoninfo: [
    ['skeleton', 'game', 'ani/head/bd_', (row) => [twoDigits(row.dragonskin)]],
    ['skeleton', 'game', 'ani/body/st_', (row) => [twoDigits(row.dragonskin)]],
  ],
  dragonbullet: [['prefab', 'game', 'prefabs/bullet/', (row) => [row.attackres]]],
  dragoneffect: [['prefab', 'game', 'prefabs/effects/', (row) => [row.effectres]]],
  dragonword: [
    ['picture', 'common', 'res/gameWord/', (row) => [row.icon]],
    ['picture', 'game', 'res/word/di_', (row) => [row.quality]],
  ],
  dragonenewmodule: [
    ['picture', 'home', 'res/fubenUi/kuang_', (row) => [row.fubenres]],
    ['picture', 'home', 'res/fubenUi/tu_', (row) => [row.fubenres]],
  ],
  attributeType: [['picture', 'common', 'res/attributeType/shuxing_', sizes]],
  gameProp: [['picture', 'common', 'res/prop/', (row) => [row.icon, `propQuality_${row.quality}`]]],
  hallBtnConfig: [
    ['picture', 'home', 'res/fighting/hallIcon/', (row) => [row.iconName]],
    ['skeleton', 'home', 'res/fighting/hallSpineIcon/', (row) => [row.spineName]],
  ],
  levelUpReward: [
    ['picture', 'home', 'res/upLevel/icon/', (row) => [row.otherRewardIcon]],
    ['picture', 'home', 'res/rewardPreview/xiaodi_', (row) => [row.bgIndex || '']],
  ],
  module_unlock: [['picture', 'home', 'res/upLevel/icon/', (row) => [row.unlockIcon]]],
  moreGameConfig: [['picture', 'home', 'res/otherView/moreGameIcon/', (row) => [row.icon]]],

  zhibodragonbullet: [['prefab', 'sub3', ANYWHERE, (row) => [row.bulletres]]],
  fuwanfaguidragonbullet: [['prefab', 'rerizerurid', ANYWHERE, (row) => [row.bulletres]]],
  zhiboguagualecitiao: [['picture', 'lunPanGame', ANYWHERE, (row) => [row.IconImg]]],
  zhibodongdonglecitiao: [['picture', 'lunPanGame', ANYWHERE, (row) => [row.IconImg]]],
  zhibozuandicitiao: [['picture', 'MiNiGame21', ANYWHERE, (row) => [row.ImgName]]],
  zhibohechengdaoju: [['picture', 'MiNiGame31', ANYWHERE, (row) => [row.Img]]],
  zhibohechengguaiwu: potRoleAssets('MiNiGame31'),
  zhibohechengguaiwu2: [
    ...potRoleAssets('MiNiGame32'),
    ['picture', 'MiNiGame32', ANYWHERE, (row) => [row.Mosterimg, row.ballisticsimg]],
  ],
  kpbldaqiangjineng: [['picture', 'MiNiGame33', ANYWHERE, (row) => [row.Skillimg]]],
  waimaizhiwangchanchu: [['picture', 'MiNiGame44', ANYWHERE, (row) => [row.weaponImg]]],
  waimaizhiwangjuese: [
    ['prefab', 'MiNiGame44', ANYWHERE, (row) => [row.Animation]],
    ['picture', 'MiNiGame44', ANYWHERE, (row) => [row.bulletimg]],
  ],
  zhibozhongjiangshibuff: [['picture', 'MiNiGame45', ANYWHERE, (row) => [row.storeImg, row.seedImg]]],
  zhibozhongjiangshijs: [
    ['prefab', 'MiNiGame45', ANYWHERE, gardenPrefabs],
    ['picture', 'MiNiGame45', ANYWHERE, (row) => [row.zidan]],
  ],
  zhiboduichongguaiwu: [
    ['picture', 'MiNiGame46', ANYWHERE, (row) => [row.img]],
    ['prefab', 'MiNiGame46', ANYWHERE, (row) => [row.prefab1, row.prefab2]],
  ],
  zhibodabossgw: [['prefab', 'MiNiGame47', ANYWHERE, (row) => [row.prefabs]]],
  zhiboweikongct: [['picture', 'MiNiGame48', ANYWHERE, (row) => [row.Img]]],
  bounceWall: [['picture', 'sub0', 'res/icon/wall_', (row) => [row.quality]]],
  bounceBuff: [['picture', 'sub0', 'res/icon/skill_', (row) => (row.attrs.length > 0 ? [row.id] : [])]],
  bounceMonster: [['skeleton', 'sub0', 'ani/monster', (row) => [row.type]]],
};

/** Every asset that the tables refer to, without duplicates. */
export function namedAssets(tables: Loaded): NamedAsset[] {
  // A Map keeps insertion order, so the list follows the order of the sources, then of their
  // columns and rows.
  const assets = new Map<string, NamedAsset>();
  // Object.entries widens the keys to string and loses the link between a table and its selectors,
  // hence the casts in the loops below.
  for (const [name, columns] of Object.entries(sources))
    for (const [kind, bundle, folder, namesOf] of columns)
      for (const [id, row] of tables[name as TableName])
        for (const named of (namesOf as (row: object) => Names)(row)) {
          const path = `${folder}${named}`;
          const key = `${bundle}/${path}`;
          // The first row that names an asset supplies its place; later rows with the same path
          // add nothing. The bare name is compared with '' because the path would still contain
          // the prefix.
          if (named !== '' && !assets.has(key))
            assets.set(key, { kind, bundle, path, place: `${name} ${id}` });
        }
  return [...assets.values()];
}
