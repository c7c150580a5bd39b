/*
 * Turns the collected tiles and the chosen weapon into bullets. Volleys of basic shots are
 * scheduled one after another, while an ultimate is fired at once. Both kinds go into the battle's
 * bullet node, whose children LiveBattle updates, so init must come before any firing.
 */
import { Component, instantiate, type Skeleton } from '@/engine';
import { AudioMgr } from '@/ui/AudioMgr';
import { playThenLoop } from '@/side/MiNiGameCommon/nodes';
import { BulletFuBenGui_AiXin } from './bullets/BulletFuBenGui_AiXin';
import { LiveUltimate } from './bullets/LiveUltimate';
import { BASIC_SHOT, BuffTypeFuBenGui as Buff, type BulletRow } from './Const_FuBenGui_Game';
import type { LiveBattle } from './LiveBattle';

const VOLLEY_INTERVAL = 0.1;
const SHOT_SPACING = 30;

/** The nurse, who fires the volleys and the ultimates. */
export class FuBenGuiPlayer extends Component {
  /** Filled by the prefab. */
  skeleton!: Skeleton;

  private battle!: LiveBattle;

  init(battle: LiveBattle): void {
    this.battle = battle;
  }

  fireVolleys(): void {
    const repeats = this.battle.buffs.getBuffValue(Buff.加连续攻击);
    this.schedule(() => this.fireVolley(), VOLLEY_INTERVAL, repeats);
  }

  fireUltimate(row: BulletRow): void {
    const { battle } = this;
    const node = battle.bulletNode.addChild(instantiate(battle.bulletPrefab(row)));
    node.position = this.node.position;
    node.getComponent(LiveUltimate)!.init(battle, row);
    this.recoil();
  }

  private fireVolley(): void {
    const { battle, node } = this;
    // Checked for each volley, because one scheduled earlier may come due during a revive.
    if (battle.isfuhuo) return;
    const row = battle.tables.bullets.get(BASIC_SHOT)!;
    const extraShots = battle.buffs.getBuffValue(Buff.加弹道);
    for (let i = 0; i <= extraShots; i++) {
      // Centres the row on the player: two extra shots give offsets of -30, 0 and 30, and one
      // gives -15 and 15.
      const x = node.x + (i - extraShots / 2) * SHOT_SPACING;
      const shot = battle.mgr.spawn(row.bulletres, battle.bulletNode, x, node.y);
      shot.getComponent(BulletFuBenGui_AiXin)!.init(battle, row);
    }
    AudioMgr.playEffect('atk_A');
    this.recoil();
  }

  private recoil(): void {
    playThenLoop(this.skeleton, 'gongji', 'daiji');
  }
}
