import { DESIGN, random } from '@/engine';
import type { LiveSegment } from '../chain/LiveSegment';
import { BuffTypeFuBenGui as Buff, type BulletRow } from '../Const_FuBenGui_Game';
import type { LiveBattle } from '../LiveBattle';
import { BaseFuBenGuiBullet, speedOf } from './BaseFuBenGuiBullet';

/** The top wall hides a shot from here on, on every screen. */
const END_Y = DESIGN.height / 2 - 100;

/** The basic shot. It flies straight up, and may pierce segments and slow the chain. */
export class BulletFuBenGui_AiXin extends BaseFuBenGuiBullet {
  /** The number of further segments that it passes through. */
  private toucount = 0;

  override init(battle: LiveBattle, row: BulletRow): void {
    super.init(battle, row);
    this.toucount = battle.buffs.getBuffValue(Buff.子弹穿透);
  }

  onUpdate(dt: number): void {
    if (this.node.y > END_Y) this.remove();
    else this.node.y += speedOf(this.bulletData) * dt;
  }

  remove(): void {
    this.battle.mgr.recycle(this.node);
  }

  protected override onTouch(segment: LiveSegment): void {
    const { buffs, chain } = this.battle;
    segment.onBeHit(this.bulletData, this.node.world);
    if (buffs.slowChance > 0 && random.next() < buffs.slowChance / 100)
      chain.slowDown(buffs.getBuffValue(Buff.减速) / 100);
    if (this.toucount-- <= 0) this.remove();
  }
}
