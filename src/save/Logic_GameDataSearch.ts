import { groupBy } from '@/core/Array.ext';
import { SingletonMgr } from '@/core/SingletonMgr';
import { Excel, type Row, type TableName } from '@/excel';
import { PlayerDataMgr } from './PlayerDataMgr';

type Rows<T extends TableName> = ReadonlyMap<number, readonly Row<T>[]>;

/** Groups rows by a column, keeping the table's order. */
const group = <R, K extends keyof R>(rows: ReadonlyMap<number, R>, column: K): Map<R[K], R[]> =>
  groupBy([...rows.values()], (row) => row[column]);

/** Lookups into the design tables. Each index is built on first use. */
class GameDataSearch extends SingletonMgr {
  private _weaponLevelMap?: Rows<'weaponlevel'>;
  private _collectiblesLevelMap?: Rows<'collectibleslevel'>;
  private _ciTiaoMap?: Rows<'dragonword'>;
  private _playerUpLevel?: Rows<'player_Uplevel'>;
  private _skillUnLockLevelMap?: Map<number, number>;
  private _unLockLevelMap?: ReadonlyMap<string, number>;
  private _moduleUnLockLevelMap?: ReadonlyMap<string, Row<'module_unlock'>>;

  /** The upgrade rows of each weapon: entry i leads from level i to level i + 1. */
  get weaponLevelMap(): Rows<'weaponlevel'> {
    return (this._weaponLevelMap ??= group(Excel.weaponlevel_all, 'weaponId'));
  }

  GetWaiBuMaxLevel(weaponId: number): number {
    return this.weaponLevelMap.get(weaponId)?.length ?? 0;
  }

  get collectiblesLevelMap(): Rows<'collectibleslevel'> {
    return (this._collectiblesLevelMap ??= group(Excel.collectibleslevel_all, 'collectiblesId'));
  }

  /** The perks of a weapon. */
  GetCiTiao(weaponId: number): readonly Row<'dragonword'>[] | undefined {
    return (this._ciTiaoMap ??= group(Excel.dragonword_all, 'weaponId')).get(weaponId);
  }

  /** The upgrade rows of the role attributes 1, 2 and 3. */
  get playerUpLevel(): Rows<'player_Uplevel'> {
    return (this._playerUpLevel ??= group(Excel.player_Uplevel_all, 'type'));
  }

  /** The player level that unlocks a weapon; -1 for weapons that are obtained in another way. */
  getSkillUnLockLevel(weaponId: number): number {
    return this.skillUnLockLevels.get(weaponId) ?? -1;
  }

  setSkillUnLockLevel(weaponId: number, level: number): void {
    this.skillUnLockLevels.set(weaponId, level);
  }

  /** Same as `getSkillUnLockLevel`. */
  getSkillUnLockLevelMap(weaponId: number): number {
    return this.getSkillUnLockLevel(weaponId);
  }

  private get skillUnLockLevels(): Map<number, number> {
    return (this._skillUnLockLevelMap ??= new Map(
      [...Excel.levelUpReward_all.values()].flatMap(({ skillIds, level }) =>
        skillIds.map((skill) => [skill, level] as const),
      ),
    ));
  }

  /** The attack bonus from a weapon's upgrades, in percent. */
  GetWaiBuJiaCheng(weaponId: number): number {
    const { level } = PlayerDataMgr.GetEquipDataById(weaponId);
    const steps = this.weaponLevelMap.get(weaponId)?.slice(0, level) ?? [];
    return steps.reduce((sum, step) => sum + step.addAtk, 0);
  }

  /** The player level that unlocks a screen. */
  GetViewUnLockLevel(viewName: string): number {
    this._unLockLevelMap ??= new Map(
      [...Excel.levelUpReward_all.values()]
        .filter((row) => row.unlockViewName)
        .map((row) => [row.unlockViewName, row.level]),
    );
    return this._unLockLevelMap.get(viewName) ?? 0;
  }

  /** Whether a weapon's level is high enough for one of its perks. */
  GetCiTiaoIsUnLock(weaponId: number, wordId: number): boolean {
    const word = Excel.dragonword(wordId);
    return word !== null && PlayerDataMgr.GetEquipDataById(weaponId).level + 1 >= word.jiesuo;
  }

  /** The chapter that must be cleared to unlock a hall module; -1 if the module is always unlocked. */
  getModuleUnLockLevel(viewName: string): number {
    return this.getModuleUnLockLevelMap(viewName)?.unlock ?? -1;
  }

  /** The row of a hall module, not a map. */
  getModuleUnLockLevelMap(viewName: string): Row<'module_unlock'> | null {
    this._moduleUnLockLevelMap ??= new Map(
      [...Excel.module_unlock_all.values()].map((row) => [row.viewName, row]),
    );
    return this._moduleUnLockLevelMap.get(viewName) ?? null;
  }
}

export const Logic_GameDataSearch = GameDataSearch.getInstance();
