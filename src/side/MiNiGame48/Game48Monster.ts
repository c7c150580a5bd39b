/*
 * Takes shots through the base class and strikes the squad while in contact with the railing.
 * Contact events only set or clear a timer, which the frame update counts down to remove roles. A
 * death is reported to the team, then to the win test, once its effect has played.
 */
import { Collider, Skeleton, type Digits, type Node } from '@/engine';
import { Logic_Math } from '@/battle/Logic_Math';
import { playOnce, stagger } from '@/side/MiNiGameCommon/nodes';
import { withParts } from '@/ui/withParts';
import type { Game48MonsterTeam } from './Game48MonsterTeam';
import { Game48Target } from './Game48Target';
import { MiNiGameMgr48 as mgr } from './MiNiGameMgr48';

const STRIKE_INTERVAL = 1;

/** A member of a team. While it touches the railing it strikes the squad, even during a freeze. */
export class Game48Monster extends withParts(Game48Target, { MosterSp: Skeleton, dieSp: Skeleton }) {
  /** Only the boss shows its HP. */
  HpLabel: Digits | null = null;
  /** The roles that one strike removes. */
  power = 1;

  protected readonly critStyle = { heights: [20, 50], rise: 15 };
  private team!: Game48MonsterTeam;
  /** Seconds until the next strike, or null away from the railing. */
  private strikeIn: number | null = null;

  protected get body(): Node {
    return this.MosterSp.node;
  }

  override onLoad(): void {
    // The base class listens for shots on this same collider, so without this call bullets and
    // pellets would do no damage.
    super.onLoad();
    stagger(this.MosterSp);
    const collider = this.getComponent(Collider)!;
    collider.on('begin', (_self, other) => {
      if (other.group === 'bridgeRailing') this.strikeIn = 0;
    });
    collider.on('end', (_self, other) => {
      if (other.group === 'bridgeRailing') this.strikeIn = null;
    });
  }

  initData(team: Game48MonsterTeam, hp: number): void {
    this.team = team;
    this.strikeIn = null;
    this.revive(hp);
    this.dieSp.node.active = false;
    this.MosterSp.setAnimation('zou', true);
    if (this.HpLabel) this.HpLabel.string = Logic_Math.formatBigNumber(hp);
  }

  override update(dt: number): void {
    if (this.strikeIn === null || this.isDead || mgr.GamePause) return;
    this.strikeIn -= dt;
    if (this.strikeIn > 0) return;
    // Adding the interval keeps the overshoot: contact sets 0, a frame of 0.02 makes it -0.02, the
    // strike lands and 0.98 remains.
    this.strikeIn += STRIKE_INTERVAL;
    mgr.Instance.squad.loseRoles(this.power);
  }

  protected onDamaged(): void {
    if (this.HpLabel) this.HpLabel.string = this.isDead ? '' : Logic_Math.formatBigNumber(this.hp);
    if (!this.isDead) return;
    this.MosterSp.setAnimation('si', false);
    // The order matters: the team counts its remaining children and the win test counts the
    // remaining teams, so the monster must leave before either looks.
    playOnce(this.dieSp, () => {
      mgr.recycle(this.node);
      this.team.onMonsterDie();
      mgr.Instance.gameWin();
    });
  }
}
