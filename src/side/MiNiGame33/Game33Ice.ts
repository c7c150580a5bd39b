import { Collider, Component, Digits, Label, Skeleton, Sprite, tween } from '@/engine';
import { ArrayUtils } from '@/core/ArrayUtils';
import { Excel, type Row } from '@/excel';
import { EffectRank } from '@/ui/EffectGate';
import { Logic_Math } from '@/battle/Logic_Math';
import { playOnce, sizeOf } from '@/side/MiNiGameCommon/nodes';
import { StraightBullet } from '@/side/MiNiGameCommon/StraightBullet';
import { clamp, distance } from '@/side/MiNiGameCommon/vectors';
import { withParts } from '@/ui/withParts';
import { buffOf, type Buff } from './buffs';
import { MiNiGameMgr33 as mgr } from './MiNiGameMgr33';

const START = { x: -85, y: 510 };
/** The space between two blocks' nodes. */
const GAP = 150;
/** Pixels per second. */
const SPEED = 60;
/** Between these distances to the pit a block grows, and drifts to the right. */
const FAR = 993;
const NEAR = 181;
const FAR_SCALE = 0.4;
/** The caption appears this near, where it can be read and no longer touches the wall. */
const CAPTION_FROM = 0.15;
const DRIFT = 75;
/** A block drops into the pit this far above it. */
const PIT_RIM = 50;
const MAX_LEVEL = 4;

/** The state that a block keeps when it returns to the top of the column. */
interface IceState {
  readonly row: Row<'kpbldaqiangbingkuai'>;
  readonly level: number;
  readonly buff: Buff;
  hp: number;
}

function freshState(row: IceState['row'], level: number): IceState {
  const choices = [row.buff1, row.buff2, row.buff3, row.buff4, row.buff5][level];
  const [kind, amount] = ArrayUtils.randomArrayOne(choices)!;
  return { row, level, hp: row.value[level], buff: buffOf(kind, amount) };
}

/** Adds a block on top of the column. */
function createIce(state: IceState): void {
  const layer = mgr.Instance.IceNode;
  const topmost = layer.children.at(-1);
  const y = topmost ? topmost.y + sizeOf(topmost).height + GAP : START.y;
  mgr.spawn('Ice', layer, START.x, y).getComponent(Game33Ice)!.initData(state);
}

export function createIceColumn(): void {
  for (const row of Excel.kpbldaqiangbingkuai_all.values()) createIce(freshState(row, 0));
}

/** A sliding block of ice. Broken, it grants its buff and returns one level harder; unbroken, it returns as it is. */
export class Game33Ice extends withParts(Component, {
  iceSprite: Sprite,
  vL: Label,
  hpL: Digits,
  collSp: Skeleton,
}) {
  state!: IceState;

  private isBouncing = false;
  private isLeaving = false;

  override onLoad(): void {
    this.getComponent(Collider)!.on('begin', (_self, other) => {
      StraightBullet.of(other)!.countHit();
      this.onHit(mgr.Instance.heroes.attack);
    });
  }

  initData(state: IceState): void {
    this.state = state;
    this.isBouncing = this.isLeaving = this.collSp.node.active = false;
    this.node.scale = FAR_SCALE;
    this.hpL.string = Logic_Math.formatBigNumber(state.hp);
    this.vL.say(state.buff.label);
    mgr.loadIcon(this.iceSprite, state.buff.icon);
  }

  override update(dt: number): void {
    if (mgr.isHalted) return;
    const { node } = this;
    const pit = mgr.Instance.iceKengNode;
    const nearness = clamp((FAR - distance(node, pit)) / (FAR - NEAR), 0, 1);
    if (!this.isBouncing && !this.isLeaving) node.scale = FAR_SCALE + (1 - FAR_SCALE) * nearness;
    this.vL.node.active = nearness > CAPTION_FROM;
    node.setPosition(START.x + DRIFT * nearness, node.y - SPEED * dt);
    if (this.isLeaving || node.y > pit.y + PIT_RIM) return;
    this.isLeaving = true;
    tween(node)
      .to(0.1, { scale: 0 })
      .call(() => this.replaceWith(this.state))
      .start();
  }

  onHit(damage: number): void {
    const { state } = this;
    state.hp -= damage;
    if (state.hp > 0) {
      this.hpL.string = Logic_Math.formatBigNumber(state.hp);
      return this.bounce();
    }
    mgr.playSound('冰块碎', EffectRank.BigHit);
    state.buff.apply();
    mgr.Instance.effects.play('bingkuaiposui', this.node.world);
    this.replaceWith(freshState(state.row, Math.min(MAX_LEVEL, state.level + 1)));
  }

  private bounce(): void {
    if (this.isBouncing || this.isLeaving) return;
    this.isBouncing = true;
    playOnce(this.collSp);
    tween(this.node)
      .by(0.1, { scale: 0.1 })
      .by(0.1, { scale: -0.1 })
      .call(() => (this.isBouncing = false))
      .start();
  }

  private replaceWith(state: IceState): void {
    createIce(state);
    mgr.recycle(this.node);
  }
}
