import { Component, point, view, type Node } from '@/engine';
import type { Row } from '@/excel';
import { sizeOf } from '@/side/MiNiGameCommon/nodes';
import { distance, fanOut, getDir } from '@/side/MiNiGameCommon/vectors';
import { Game48Monster } from './Game48Monster';
import { MiNiGameMgr48 as mgr } from './MiNiGameMgr48';

const FAR_SCALE = 0.7;
/** A team drifts this far to the left on its way to the middle of the screen. */
const DRIFT = 70;
const MIDDLE = point();
/** The distance between neighbours, as a share of a monster's width. */
const SPACING = 0.35;

/** Whether a team or a gate has come fully into view. */
export const isPastArmingLine = (node: Node): boolean => node.y <= view.height / 2 - sizeOf(node).height;

/** Monsters side by side that walk as one: down to the middle of the screen, then after the squad. */
export class Game48MonsterTeam extends Component {
  private speed = 0;
  private startDistance = 0;
  /** This is the wave's last team, and it has not armed the next wave yet. */
  private mustArm = false;

  /** Call this once the node stands at its starting position. `index` is the team's place in its wave. */
  initData(wave: Row<'zhiboweikongbc'>, index: number): void {
    this.speed = wave.speed;
    this.mustArm = index === wave.Monsternumber.length - 1;
    this.startDistance = distance(this.node, MIDDLE);
    this.node.scale = FAR_SCALE;
    const count = wave.Monsternumber[index];
    const centre = count % 2 === 0 ? 75 : 55;
    for (let i = 0; i < count; i++) {
      const monster = mgr.spawn(`monster${wave.Monsterid[index]}`, this.node);
      monster.x = centre - fanOut(i) * SPACING * sizeOf(monster).width;
      monster.getComponent(Game48Monster)!.initData(this, wave.multiplier_hp);
    }
    this.node.sortChildren((a, b) => a.x - b.x);
  }

  override update(dt: number): void {
    if (mgr.isHalted || mgr.stopSkill) return;
    if (this.node.y > 0) this.walkDown(this.speed * dt);
    else this.chase(this.speed * dt);
    if (isPastArmingLine(this.node)) this.arm();
  }

  onMonsterDie(): void {
    if (this.node.children.length > 0) return;
    // A last team that is wiped out early must not stop the waves.
    this.arm();
    mgr.recycle(this.node);
  }

  private walkDown(step: number): void {
    const { node } = this;
    const nearness = 1 - distance(node, MIDDLE) / this.startDistance;
    node.scale = FAR_SCALE + (1 - FAR_SCALE) * nearness;
    node.setPosition(-DRIFT * nearness, node.y - step);
  }

  /** Level with the squad's top edge, the team only slides sideways. */
  private chase(step: number): void {
    const { node } = this;
    const squad = mgr.Instance.squad.node;
    const { x, y } = getDir(squad, node);
    const isLevel = node.y <= squad.y + sizeOf(squad).height / 2;
    node.setPosition(node.x + x * step, isLevel ? node.y : node.y + y * step);
  }

  private arm(): void {
    if (!this.mustArm) return;
    this.mustArm = false;
    mgr.Instance.waves.nextWave();
  }
}
