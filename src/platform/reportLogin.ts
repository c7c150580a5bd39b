import { CommonUtils } from '@/core/CommonUtils';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { LogMgr } from '@/core/LogMgr';
import { PlatformMgr, UserExpGroup } from './PlatformMgr';
import { TdanalyticsMgr } from '@/core/TdanalyticsMgr';

const GROUPS = 5;

/** Reports a login to analytics. A new user is first assigned to one of five random groups. */
export function reportLogin(isNewUser: boolean): void {
  LogMgr.info(isNewUser ? '--------新用户------------' : '----------不是新用户---------');
  if (isNewUser) {
    GameGlobalVariable.firstFenZuId = CommonUtils.limitInteger(0, GROUPS - 1);
    TdanalyticsMgr.userSetOnce_RegisterTime(GameGlobalVariable.firstFenZuId);
    TdanalyticsMgr.trackRegistEvent();
  }
  TdanalyticsMgr.track('login', { isregister: isNewUser });
  TdanalyticsMgr.userSet_UserGroup(PlatformMgr.getExpGroupId(UserExpGroup.Level));
}
