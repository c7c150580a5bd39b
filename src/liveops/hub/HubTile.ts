/*
 * Fills one tile of the hub's list from its entry and decides what a tap does: `play` for an open
 * game, a toast naming the required chapter for a locked one. The lock is read once per `init`, so
 * a chapter cleared later shows only after another `init`.
 */
import { Button, Component, Label, Node, Sprite } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { composed } from '@/core/LocalizationManager';
import { clearedChapters } from '@/hall/unlocks';
import { TipMgr } from '@/ui/TipMgr';
import { UITools } from '@/ui/UITools';
import { withParts } from '@/ui/withParts';
import type { HubEntry } from './sideGames';

const LOCKED_TINT = '#6F7780';

/** One game in the hub's list. */
export class HubTile extends withParts(Component, {
  gameIcon: Sprite,
  gameName: Label,
  lockNode: Node,
  lockLabel: Label,
}) {
  init({ name, icon, unlock }: HubEntry, play: () => void): void {
    // With `unlock` 3, two cleared chapters still lock the tile and three open it.
    const isLocked = clearedChapters() < unlock;
    const condition = composed('通关第{1}章解锁', [unlock]);
    this.gameName.string = name;
    this.gameIcon.path = `${BundleNames.Home}/res/otherView/moreGameIcon/${icon}`;
    this.gameIcon.color = isLocked ? LOCKED_TINT : '#FFFFFF';
    this.lockNode.active = isLocked;
    this.lockLabel.say(condition);
    UITools.addClickEvent(
      this.getComponent(Button),
      isLocked ? () => TipMgr.showToast(condition) : play,
      this,
    );
  }
}
