/*
 * Turns contact with the railing into lost roles, and the loss of all HP into a death. `initData`
 * starts a life, the collider's events start and stop the strikes, and `onDamaged` ends them for
 * good. The node is recycled, the team told and `gameWin` called only after the death effect.
 */
import { Collider, Skeleton, type Digits, type Node } from '@/engine';
import { playOnce, stagger } from '@/MiNiGameCommon/nodes';
import { withParts } from '@/MiNiGameCommon/withParts';
import type { Game48MonsterTeam } from './Game48MonsterTeam';
import { Game48Target } from './Game48Target';
import { MiNiGameMgr48 as mgr } from './MiNiGameMgr48';

const STRIKE_INTERVAL = 1;

/** A member of a team. While it touches the railing it strikes the squad, even during a pause or a freeze. */
export class Game48Monster extends withParts(Game48Target, { MosterSp: Skeleton, dieSp: Skeleton }) {
  /** Only the boss shows its HP. */
  HpLabel: Digits | null = null;
  /** The roles that one strike removes. */
  power = 1;

  protected readonly critStyle = { heights: [20, 50], rise: 15 };
  private team!: Game48MonsterTeam;

  protected get body(): Node {
    return this.MosterSp.node;
  }

  override onLoad(): void {
    super.onLoad();
    stagger(this.MosterSp);
    const collider = this.getComponent(Collider)!;
    collider.on('begin', (_self, other) => {
      if (other.group === 'bridgeRailing' && !this.isDead) this.startStriking();
    });
    collider.on('end', (_self, other) => {
      if (other.group === 'bridgeRailing') this.unschedule(this.atkPlayer);
    });
  }

  /**
   * Also undoes a previous death: the effect is hidden and the looping 'zou' replaces 'si'.
   */
  initData(team: Game48MonsterTeam, hp: number): void {
    this.team = team;
    this.revive(hp);
    this.dieSp.node.active = false;
    this.MosterSp.setAnimation('zou', true);
    if (this.HpLabel) this.HpLabel.string = String(hp);
  }

  /**
   * Strikes stop at once on death, because the node stays in place until `dieSp` has played.
   */
  protected onDamaged(): void {
    if (this.HpLabel) this.HpLabel.string = this.isDead ? '' : String(this.hp);
    if (!this.isDead) return;
    this.unschedule(this.atkPlayer);
    this.MosterSp.setAnimation('si', false);
    playOnce(this.dieSp, () => {
      mgr.recycle(this.node);
      this.team.onMonsterDie();
      mgr.Instance.gameWin();
    });
  }

  /**
   * The direct call lands the first strike on contact, so strikes fall at 0, 1, 2 seconds.
   */
  private startStriking(): void {
    this.schedule(this.atkPlayer, STRIKE_INTERVAL);
    this.atkPlayer();
  }

  /**
   * `unschedule` needs this same method reference, so don't schedule it through a closure.
   */
  private atkPlayer(): void {
    mgr.Instance.squad.loseRoles(this.power);
  }
}
