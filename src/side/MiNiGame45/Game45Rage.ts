import { Button, Component, Digits, Sprite } from '@/engine';
import { withParts } from '@/ui/withParts';
import { MiNiGameMgr45 as mgr } from './MiNiGameMgr45';

/** The rage button, which spins the sprinkler very fast for a moment. `jiasu_mask` shows the cooldown. */
export class Game45Rage extends withParts(Component, { jiasu_mask: Sprite, time: Digits, rageIcon: Sprite }) {
  /** False once a rage that has no cooldown has been used. */
  rageState = true;
  /** Seconds left of the cooldown. */
  rageTime = 0;

  private ragingFor = 0;

  get isRaging(): boolean {
    return this.ragingFor > 0;
  }

  /** The button's handler. */
  rage(): void {
    if (!mgr.GameStart || mgr.isHalted) return;
    const { kuangbaotime, kuangbaocd } = mgr.Instance.gameData;
    mgr.playCue('rage');
    this.ragingFor = kuangbaotime;
    if (kuangbaocd < 0) this.node.active = this.rageState = false;
    else this.showCooldown(kuangbaocd);
  }

  advance(dt: number): void {
    this.ragingFor = Math.max(0, this.ragingFor - dt);
    if (this.rageTime > 0) this.showCooldown(Math.max(0, this.rageTime - dt));
  }

  private showCooldown(seconds: number): void {
    this.rageTime = seconds;
    const isCooling = seconds > 0;
    const button = this.getComponent(Button)!;
    if (button.interactable === isCooling) button.interactable = !isCooling;
    this.getComponent(Sprite)!.grey = this.rageIcon.grey = this.jiasu_mask.node.active = isCooling;
    if (!isCooling) return;
    this.jiasu_mask.filled = Math.ceil(seconds) / mgr.Instance.gameData.kuangbaocd;
    this.time.string = `${Math.ceil(seconds)}s`;
  }
}
