import { GameStatus } from '@/battle/Const_Game';
import { BundleNames } from '@/core/BundleNames';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { UIManager } from '@/ui/UIManager';

/** A battle pauses itself before it asks for the collection. */
const resumeBattle = () => EventMgr.dispatchEvent(EVENT_TYPE.GameSetStatus, GameStatus.playing);

/** The entrance to the puzzle collection. The hall and the battle reach it through `ports.showSideGames`. */
export const MiNiGameBtn = {
  ShowMiNiGame_MoreGame(): void {
    GameGlobalVariable.isNeedOpenFuWanFa = false;
    EventMgr.dispatchEvent(EVENT_TYPE.GameClubShow, false);
    void UIManager.open(BundleNames.MiNiGameCommon, 'MiNiGame_MoreGame', true, resumeBattle).then(
      (panel) => panel || resumeBattle(),
    );
  },
};
