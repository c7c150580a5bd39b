import { Component, Digits, Node, Opacity, tween, type Touch } from '@/engine';
import { CommonUtils } from '@/core/CommonUtils';
import { AudioMgr } from '@/ui/AudioMgr';
import { Logic_Math } from '@/battle/Logic_Math';
import { clamp } from '@/side/MiNiGameCommon/vectors';
import { withParts } from '@/ui/withParts';
import type { LiveBattle } from '../LiveBattle';
import { AIM_RANGE, Flight, GUTTER, TILE_CENTRES, TILES_PER_ROW } from './Flight';
import { FuBenGuiWord } from './FuBenGuiWord';

/** Seconds from the end of a flight until the new tiles and the marble appear. */
const DEAL_DELAY = 0.5;
/** The marble fades over this distance above the gutter, which a tall screen shows. */
const FADE_DISTANCE = 50;
/** Degrees that the marble rolls in one update. */
const ROLL = 17;

/** The aiming board: one finger aims the marble and releases it, and the marble collects the tiles in its way. */
export class FuBenGuiValue extends withParts(Component, {
  touchArea: Node,
  miaozhun: Node,
  ball: Opacity,
  wordNodes: Node,
  dushu: Digits,
}) {
  tiles: readonly FuBenGuiWord[] = [];

  private battle!: LiveBattle;
  private isLoaded = false;
  private finger: Touch | null = null;
  private flight: Flight | null = null;

  /** Whether a touch would start an aim. */
  get isReady(): boolean {
    return this.isLoaded && !this.finger && !this.battle.isfuhuo;
  }

  init(battle: LiveBattle): void {
    this.battle = battle;
    this.tiles = this.wordNodes.children.map((node) => node.getComponent(FuBenGuiWord)!);
    this.isLoaded = true;
    this.touchArea.on('touchstart', (touch) => this.grab(touch));
    this.touchArea.on('touchmove', (touch) => this.aim(touch));
    this.touchArea.on('touchend', (touch) => this.release(touch));
    this.touchArea.on('touchcancel', (touch) => this.release(touch));
    this.showWords();
  }

  onUpdate(): void {
    const { flight, ball } = this;
    if (!flight) return;
    if (flight.step()) AudioMgr.playEffect('launch_xds');
    ball.node.setPosition(flight.x, flight.y);
    ball.node.angle -= ROLL;
    ball.opacity = 255 * clamp((flight.y - GUTTER) / FADE_DISTANCE, 0, 1);
    for (const tile of this.tiles) if (tile.nowdata && flight.touches(tile.node)) this.collect(tile);
    if (flight.isOver) this.endFlight();
  }

  private grab(touch: Touch): void {
    if (!this.isReady) return;
    this.finger = touch;
    this.miaozhun.active = this.dushu.node.active = true;
    this.aim(touch);
  }

  private aim(touch: Touch): void {
    if (touch !== this.finger) return;
    const { miaozhun } = this;
    miaozhun.angle = clamp(Logic_Math.getAngle(touch.position, miaozhun.world), AIM_RANGE.min, AIM_RANGE.max);
    this.dushu.string = `${Math.floor(miaozhun.angle)}°`;
  }

  private release(touch: Touch): void {
    if (touch !== this.finger) return;
    this.finger = null;
    this.isLoaded = false;
    this.miaozhun.active = false;
    this.flight = new Flight(this.miaozhun.angle);
  }

  private collect(tile: FuBenGuiWord): void {
    this.battle.buffs.addBuffValue(tile.nowdata!);
    tile.hideScale(true);
    AudioMgr.playEffect('ui_close');
  }

  private endFlight(): void {
    this.flight = null;
    this.ball.node.setPosition(0, 0);
    tween(this.ball).delay(DEAL_DELAY).to(0.15, { opacity: 255 }).start();
    this.scheduleOnce(() => (this.isLoaded = true), this.battle.reloadSeconds);
    this.showWords();
    this.battle.player.fireVolleys();
  }

  /** Withdraws the tiles, then offers one new tile in each row. */
  private showWords(): void {
    for (const tile of this.tiles) tile.hideScale(false);
    this.scheduleOnce(() => {
      this.battle.buffs.getNewBuffs(TILE_CENTRES.length / TILES_PER_ROW).forEach((offer, row) => {
        const column = CommonUtils.limitInteger(0, TILES_PER_ROW - 1);
        this.tiles[row * TILES_PER_ROW + column].setWord(offer);
      });
    }, DEAL_DELAY);
  }
}
