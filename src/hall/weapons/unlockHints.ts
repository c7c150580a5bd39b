import type { Words } from '@/engine';
import { composed } from '@/core/LocalizationManager';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import type { Weapon } from './weaponLevels';
import { unlockLevel } from './weaponLists';

/** The value of `unlockchatper` for a weapon that the sign-in gives. */
const SIGN_IN = -1;

/** How a weapon is obtained, in the words of its card and of its details. */
export function unlockHints(weapon: Weapon): { card: Words; details: Words } {
  const { unlockstr, unlockcount, unlockchatper: chapter } = weapon;
  if (unlockstr) return { card: unlockstr, details: unlockstr };
  if (unlockcount) {
    const held = PlayerDataMgr.GetPropById(unlockcount.key);
    return { card: composed('碎片{1}/{2}', [held, unlockcount.value]), details: '通过碎片解锁' };
  }
  if (chapter > 0)
    return { card: composed('通关{1}章解锁', [chapter]), details: composed('{1}章解锁', [chapter]) };
  if (chapter === SIGN_IN) return { card: '签到解锁', details: '通过签到任务解锁' };
  const level = unlockLevel(weapon);
  if (level === -1) return { card: '未解锁', details: '未解锁' };
  return { card: composed('角色{1}级解锁', [level]), details: composed('{1}级解锁', [level]) };
}
