import { Component, DESIGN, Node, view } from '@/engine';
import { withParts } from '@/ui/withParts';
import { WALL_HEIGHT, wallFoot } from './entrances';

/** The distance of the outer buttons from the middle, and between neighbours. */
const OUTER = DESIGN.width / 2 - 50;
const STEP = 88;
/** The middle of the title while an arch or the coin counter stands at its left. */
const TITLE_BESIDE = -48;

/** The parts of the wall that the row must leave free at its foot. */
const ARCH_HEIGHT = 86;
const SKIRTING_HEIGHT = 14;
/** The height that the row needs, and the height from which on it is drawn larger. */
const ROW_HEIGHT = 112;
const LARGE_ROW_HEIGHT = 165;
const LARGE = 1.2;
/** The row's place, counted from the foot of the lowest wall, if it has to share the wall with an arch. */
const BESIDE_ARCH = 78;

/**
 * Lays out the row of controls in the top wall. The wall of a tall screen has room for a larger row above the arch.
 * Elsewhere the perk list's button makes way for the arch or the coin counter.
 */
export class BattleHud extends withParts(Component, {
  row: Node,
  title: Node,
  yuLanBtnNode: Node,
  jiashuNode: Node,
  pauseBtn: Node,
  huobiNode: Node,
}) {
  private hasArch = false;

  override onEnable(): void {
    this.layOut();
  }

  override onResize(): void {
    this.layOut();
  }

  layOutBeside(hasArch: boolean): void {
    this.hasArch = hasArch;
    this.layOut();
  }

  private layOut(): void {
    const { hasArch, row, title, yuLanBtnNode: perks, jiashuNode: speed, pauseBtn: pause } = this;
    const wall = view.height / 2 - wallFoot(1) - view.safe.top;
    const free = wall - (hasArch ? ARCH_HEIGHT : SKIRTING_HEIGHT);
    const hasCoins = this.huobiNode.active;
    const isAbove = free >= ROW_HEIGHT;
    row.y = isAbove ? WALL_HEIGHT - free / 2 : BESIDE_ARCH;
    row.scale = free >= LARGE_ROW_HEIGHT && !hasCoins ? LARGE : 1;
    pause.x = (OUTER + 42) / row.scale - 42;
    speed.x = pause.x - STEP;
    const isLeftFree = isAbove && !hasCoins;
    perks.x = isLeftFree ? -pause.x : speed.x - STEP;
    title.x = isLeftFree ? (perks.x + speed.x) / 2 : TITLE_BESIDE;
  }
}
