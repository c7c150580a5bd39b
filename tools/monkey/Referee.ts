/*
 * Judges the game after each update by its open screens, its nodes and the state of the battle,
 * and throws at the first violation. `look` makes the quick checks and `inspect` walks the whole
 * scene. Both end in `never`, which rejects a state at once; `atMost` tolerates it for some
 * seconds and keeps its timers from one update to the next.
 */
import { Text, UPDATE, world, type Node } from '@/engine';
import { GameStatus } from '@/battle/Const_Game';
import { Logic_Game } from '@/battle/Logic_Game';
import { Downloads } from '@/core/Downloads';
import { GuideCtrl } from '@/ui/guide/GuideCtrl';
import { Item_LittleRule } from '@/ui/Item_LittleRule';
import { LoadingMgr } from '@/ui/LoadingMgr';
import { UIConfig_Game } from '@/ui/UIConfig_Game';
import { UIManager } from '@/ui/UIManager';
import { hallPages, isInHall, screens } from './places';

const BANNER = 'UI_BossComming';
/**
 * Screens that don't count as a menu when the battle is checked.
 */
const NO_MENUS = ['UI_Entry', 'UI_Hall', 'UI_FenBenGame', 'UI_Game', BANNER];
/** These open above another menu of the battle. */
const SECOND_MENUS = ['UI_UseAdvoucher', 'UI_PropInfo'];
/**
 * Signs of a value that was missing or badly formatted, including a placeholder such as {0} that
 * was left unfilled.
 */
const BROKEN_TEXT = /NaN|undefined|Infinity|\bnull\b|\[object|\{\d\}/;

/** Checks the visible state of the game. A check that fails throws. */
export class Referee {
  /** How long each transient state has lasted, in seconds. */
  private readonly lasted = new Map<string, number>();
  /** Only a banner that follows a choice keeps the battle paused. */
  private isBannerLate = false;
  /**
   * The positions of the chains' heads in the last update, as text, so that they compare by
   * content.
   */
  private heads = '';
  private hadMenu = false;
  private isWaiting = false;
  /**
   * Unset until the first inspection in the hall, whose count becomes the standard for the later
   * ones.
   */
  private nodesBesideHall?: number;

  /** Call after every update. No progress is expected while the game waits for the network. */
  look(isLoading: boolean): void {
    // Must come before the checks, because `atMost` reads it.
    this.isWaiting = isLoading || Downloads.isBlocking;
    const open = screens();
    const hasBlock = UIManager.getUIBlock().children.some(({ name }) => name.endsWith('_block'));
    this.never('Two tab pages are shown', hallPages().length > 1);
    this.never('A battle menu has no battle', !open.includes('UI_Game') && open.some(isBattleMenu));
    this.atMost(3, 'The overlay stays', LoadingMgr.loadingComp?.node.active);
    this.atMost(1, 'A block stays', hasBlock);
    this.atMost(10, 'No screen is open', open.length === 0);
    this.atMost(3, 'The hall has no page', open.includes('UI_Hall') && hallPages().length === 0);
    this.atMost(1, 'The hall stays below a battle', open.includes('UI_Hall') && open.includes('UI_Game'));
    this.lookAtBattle(open);
  }

  /** Slower than `look`. */
  inspect(): void {
    if (isInHall()) {
      const nodes = nodesBesideHall();
      // Fewer nodes than at the first inspection fail as well as more.
      this.never('A closed screen has left nodes in the scene', nodes !== (this.nodesBesideHall ??= nodes));
    }
    for (const { node, string } of world.getComponentsInChildren(Text))
      this.never(`"${node.path}" shows "${string}"`, node.activeInTree && BROKEN_TEXT.test(string));
  }

  private lookAtBattle(open: readonly string[]): void {
    const battle = UIManager.getViewByName('game', 'UI_Game');
    const menus = open.filter((name) => !NO_MENUS.includes(name));
    const { status, dragonView } = Logic_Game;
    const isReady = battle?.isReady === true;
    const runs = isReady && (status === GameStatus.playing || status === GameStatus.fuhuo);
    const heads = isReady ? JSON.stringify(dragonView.map(({ nowHead }) => nowHead?.position)) : '';
    const hasMenu = isReady && menus.length > 0;
    // The menu must also have been open in the last update, since the chains may still have moved
    // in the one that opened it.
    this.never('A chain moves under a menu', this.hadMenu && hasMenu && heads !== this.heads);
    this.heads = heads;
    this.hadMenu = hasMenu;
    // Frozen while the banner is open, so it tells whether the battle was already standing still
    // before the banner came.
    if (!open.includes(BANNER)) this.isBannerLate = !runs;

    const hasBubble = isReady && UIManager.getUILoading().getComponentsInChildren(Item_LittleRule).length > 0;
    const hasGuide = isReady && GuideCtrl.guideMask?.node.active;
    this.never('The battle runs under a menu', runs && hasMenu);
    this.never(
      'Two menus are open',
      hasMenu && menus.filter((one) => !SECOND_MENUS.includes(one)).length > 1,
    );
    this.never('The guide points at nothing', hasGuide && !open.includes('UI_GameWord'));
    this.never('A bubble explains nothing', hasBubble && !open.includes('UI_GameWin'));

    const isFalling = isReady && battle.gamePlayer.playerAni.animation === 'defeated';
    // A banner excuses the standstill if the battle wasn't running before it opened.
    const isStill = isReady && !runs && !hasMenu && !(open.includes(BANNER) && this.isBannerLate);
    this.atMost(20, 'The retreat has no end', isReady && status === GameStatus.fuhuo);
    // The animation of the defeat gets more time: it is exempt here, but not from the limit of 1.6
    // seconds below.
    this.atMost(0.7, 'The battle stands still without a menu', isStill && !isFalling);
    this.atMost(1.6, 'No menu follows the defeat', isStill);
    this.atMost(3, 'The battle never gets ready', battle && !isReady);
  }

  private never(what: string, holds: unknown): void {
    if (holds) throw new Error(`${what}.`);
  }

  /**
   * The text is also the key of the timer, so each check needs its own and may run once per
   * update. The timer returns to zero when the state ends or the game waits. With updates of 0.25
   * seconds and a limit of 1, the fifth in a row fails, at 1.25.
   */
  private atMost(seconds: number, what: string, holds: unknown): void {
    const lasted = holds && !this.isWaiting ? (this.lasted.get(what) ?? 0) + UPDATE : 0;
    this.lasted.set(what, lasted);
    this.never(what, lasted > seconds);
  }
}

/**
 * Counts the node itself too: a node with two leaves gives 3.
 */
const nodesIn = (node: Node): number => node.children.reduce((sum, child) => sum + nodesIn(child), 1);

/** Excludes the nodes that are created once and kept: overlay, guide, toasts and sparkles. */
function nodesBesideHall(): number {
  // The hall's view must exist, so call this only in the hall.
  const kept = [
    UIManager.getUILoading(),
    UIManager.getUIGuide(),
    UIManager.getUITips(),
    UIManager.getUIBlock(),
    UIManager.getViewByName('home', 'UI_Hall')!.node,
  ];
  // A world of 500 nodes whose kept layers hold 340 gives 160.
  return kept.reduce((sum, layer) => sum - nodesIn(layer), nodesIn(world));
}

const isBattleMenu = (name: string) => name !== BANNER && name in UIConfig_Game;
