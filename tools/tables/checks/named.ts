import type { Row, TableName } from '@/excel';
import type { Loaded } from './problem';

/** A picture, prefab or skeleton that the game looks for because a table names it. */
export interface NamedAsset {
  kind: 'picture' | 'prefab' | 'skeleton';
  bundle: string;
  path: string;
  /** Table and row. */
  place: string;
}

type Names = readonly (string | number)[];

/** By table: kind, bundle, the path before the name, and the names of a row; empty ones name nothing. */
type Sources = {
  readonly [T in TableName]?: readonly [NamedAsset['kind'], string, string, (row: Row<T>) => Names][];
};

const twoDigits = (skin: number) => String(skin).padStart(2, '0');

/** The coin dungeon looks like main levels; the side games' bundles hold what their tables name. */
const sources: Sources = {
  dragonlevel: [
    ['prefab', 'game', 'prefabs/bg/bg_', (row) => row.Levelbg],
    ['prefab', 'game', 'prefabs/bg/wall', (row) => row.Levelbg],
    ['skeleton', 'home', 'ani/hallBossAni/', (row) => [row.bossSpineName]],
    ['picture', 'home', 'res/changeLevel/dragonIcon/', (row) => [row.bossIcon]],
  ],
  dragoninfo: [
    ['skeleton', 'game', 'ani/head/bd_', (row) => [twoDigits(row.dragonskin)]],
    ['skeleton', 'game', 'ani/body/st_', (row) => [twoDigits(row.dragonskin)]],
  ],
  dragonbullet: [['prefab', 'game', 'prefabs/bullet/', (row) => [row.attackres]]],
  dragoneffect: [['prefab', 'game', 'prefabs/effects/', (row) => [row.effectres]]],
  dragonword: [['picture', 'common', 'res/gameWord/', (row) => [row.icon]]],
  gameProp: [['picture', 'common', 'res/prop/', (row) => [row.icon]]],
  hallBtnConfig: [
    ['picture', 'home', 'res/fighting/hallIcon/', (row) => [row.iconName]],
    ['skeleton', 'home', 'res/fighting/hallSpineIcon/', (row) => [row.spineName]],
  ],
  levelUpReward: [['picture', 'home', 'res/upLevel/icon/', (row) => [row.otherRewardIcon]]],
  module_unlock: [['picture', 'home', 'res/upLevel/icon/', (row) => [row.unlockIcon]]],
  moreGameConfig: [['picture', 'home', 'res/otherView/moreGameIcon/', (row) => [row.icon]]],
};

/** Every asset that the tables of the main game name, once each. */
export function namedAssets(tables: Loaded): NamedAsset[] {
  const assets = new Map<string, NamedAsset>();
  for (const [name, columns] of Object.entries(sources))
    for (const [kind, bundle, folder, namesOf] of columns)
      for (const [id, row] of tables[name as TableName])
        for (const named of (namesOf as (row: object) => Names)(row)) {
          const path = `${folder}${named}`;
          if (named !== '' && !assets.has(path))
            assets.set(path, { kind, bundle, path, place: `${name} ${id}` });
        }
  return [...assets.values()];
}
