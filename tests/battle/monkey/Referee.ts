/*
 * Looks at the open screens, the battle's status and the positions of the chains, and fails the
 * test when a forbidden state outlasts its allowance. It has to be called once per update, as each
 * look adds one update's length to the running times. Some checks compare with the previous look,
 * whose heads and menu are remembered.
 */
import { expect } from 'vitest';
import { UPDATE, type Node } from '@/engine';
import { GuideCtrl } from '@/ui/guide/GuideCtrl';
import { Item_LittleRule } from '@/ui/Item_LittleRule';
import { LoadingMgr } from '@/ui/LoadingMgr';
import { UIManager } from '@/ui/UIManager';
import { GameStatus } from '@/battle/Const_Game';
import { Logic_Game } from '@/battle/Logic_Game';

const BANNER = 'UI_BossComming';
const NO_MENUS = ['UI_Entry', 'UI_Hall', 'UI_Game', BANNER];

export const screens = (): string[] => UIManager.getAllViews().map(({ uiName }) => uiName);

const blocks = (): readonly Node[] =>
  UIManager.getUIBlock().children.filter(({ name }) => name.endsWith('_block'));

/** Checks the visible state of the game after every update. */
export class Referee {
  /** How long each transient state has lasted, in seconds. */
  private readonly lasted = new Map<string, number>();
  /** Only a banner that follows a choice keeps the battle paused. */
  private isBannerLate = false;
  /**
   * Positions from the previous look as text, since the position objects may change in place.
   * Empty when the battle wasn't ready, which switches the comparison off.
   */
  private heads = '';
  private hadMenu = false;

  /** No progress is expected while a load is delayed. */
  look(isLoading: boolean): void {
    const open = screens();
    const menus = open.filter((name) => !NO_MENUS.includes(name));
    const battle = UIManager.getViewByName('game', 'UI_Game');
    const { status, dragonView } = Logic_Game;
    const runs = status === GameStatus.playing || status === GameStatus.fuhuo;
    const heads = JSON.stringify(dragonView.map(({ nowHead }) => nowHead?.position));
    // A menu must have been open in the previous look as well, so movement in the very update that
    // opens it is allowed.
    if (this.hadMenu && menus.length > 0 && battle?.isReady && this.heads && heads !== this.heads) {
      expect.fail(`A chain moves under ${menus}.`);
    }
    this.heads = battle?.isReady ? heads : '';
    this.hadMenu = menus.length > 0;
    // Follows the battle only while no banner is open, and so keeps the state from just before the
    // banner appeared.
    if (!open.includes(BANNER)) this.isBannerLate = !runs;
    const isExcused = menus.length > 0 || (open.includes(BANNER) && this.isBannerLate);
    const hasBubble = UIManager.getUILoading().getComponentsInChildren(Item_LittleRule).length > 0;

    // Adds up the time a state has held without a break; one look without it starts again from 0.
    // An allowance of 0 fails at the first look.
    const passes = (what: string, seconds: number, holds: unknown) => {
      const lasted = holds ? (this.lasted.get(what) ?? 0) + UPDATE : 0;
      if (lasted > seconds) expect.fail(`${what}; open: ${open}, the battle: ${GameStatus[status]}.`);
      this.lasted.set(what, lasted);
    };
    passes('The battle runs under a menu', 0, runs && menus.length > 0);
    passes('Two menus are open', 0, menus.filter((name) => name !== 'UI_UseAdvoucher').length > 1);
    passes('A menu has no battle', 0, menus.length > 0 && !battle);
    passes(
      'The guide points at nothing',
      0,
      GuideCtrl.guideMask?.node.active && !open.includes('UI_GameWord'),
    );
    passes('A bubble explains nothing', 0, hasBubble && !open.includes('UI_GameWin'));
    passes('The retreat has no end', 20, status === GameStatus.fuhuo);
    // The checks below keep their times during a load: they neither grow nor start again.
    if (isLoading) return;
    const isFalling = battle?.gamePlayer.playerAni.animation === 'defeated';
    const isStill = battle?.isReady && !runs && !isExcused;
    // The falling animation excuses a still battle here, but not from the longer limit on the next
    // check.
    passes('The battle stands still without a menu', 0.7, isStill && !isFalling);
    passes('No menu follows the defeat', 1.6, isStill);
    passes('The battle never gets ready', 3, battle && !battle.isReady);
    passes('The overlay stays', 10, LoadingMgr.loadingComp?.node.active);
    passes('A block stays', 1, blocks().length > 0);
    passes('No screen is open', 10, open.length === 0);
  }
}
