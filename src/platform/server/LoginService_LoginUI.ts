import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { ports } from '@/core/ports';
import { ErrorCode_OperationCancelled } from '@/framework/base/ErrorCode';
import { AbstractLoginSerice, type LoginResult } from '@/framework/sdk/services';

/** Leaves the login to a screen: announces `OnLoginServerEnd`, then waits for `LoginUI` or `UI_Entry.callback`. */
export class LoginService_LoginUI extends AbstractLoginSerice {
  /** An earlier login that is still waiting ends as cancelled. */
  protected login0(): Promise<LoginResult> {
    ports.completeLogin?.({ errorCode: ErrorCode_OperationCancelled });
    return new Promise((resolve) => {
      ports.completeLogin = (result) => {
        ports.completeLogin = null;
        resolve(result);
      };
      GameGlobalVariable.selfMap.OnLoginServerEnd = 1;
      EventMgr.dispatchEvent(EVENT_TYPE.OnLoginServerEnd);
    });
  }
}
