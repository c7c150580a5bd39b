/*
 * Holds the hit points of one run of chain bodies and takes them from the first hit to the death.
 * A hit passes through `beHitBy`, which works out the harm, subtracts it from `hp`, shows it and
 * then tries to die. `onDie` lets a death through only if enough time has passed since the last
 * one, which `Logic_Game` records; otherwise the inherited `onUpdate` tries again in the next
 * update. `cleanFenDuan` then takes the bodies out of the chain, clears the label and the chest,
 * and lets the chain check whether it has ended.
 */
import { clock, type Node } from '@/engine';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { NodePoolMgr } from '@/core/NodePoolMgr';
import { AudioMgr } from '@/ui/AudioMgr';
import { happens } from '../Buffs';
import { BaseBullet } from '../bullets/BaseBullet';
import { coinHpFactor, isCoinLevel, segmentCoins } from '../coinDungeon';
import { abnormalType, BuffType, HurtType } from '../Const_Game';
import type { Hitter, Segment, SegmentStatus } from '../contracts';
import { burst } from '../items/Item_BodyDie';
import { Item_Box } from '../items/Item_Box';
import { Item_Hp } from '../items/Item_Hp';
import { Item_Hurt } from '../items/Item_Hurt';
import { Logic_BuffControl } from '../Logic_BuffControl';
import { Logic_Game } from '../Logic_Game';
import { PoolType } from '../PoolType';
import type { DragonView } from './DragonView';
import { DEATH_GAP, SegmentCore } from './SegmentCore';

/** Seconds of invulnerability after the segment's last body has entered. */
const GRACE = 0.3;
/** The most damage numbers in flight. Normal hits have a lower limit, so that special ones still show. */
const MOST_NUMBERS = 50;
const MOST_PLAIN_NUMBERS = 30;

/** An HP segment: a run of bodies that share hit points and perhaps a chest, and die together. */
export class DragonNewFenDun extends SegmentCore implements Segment {
  readonly key: string;
  readonly fenduanHp: number;
  /** Starts with a number, because a field that was once undefined would allocate an object at every hit. */
  hp = 0;
  readonly abnormalType = new Map<abnormalType, SegmentStatus>();

  private nowHpNodeScript: Item_Hp | null;
  private nowBoxNodeScript: Item_Box | null;
  /**
   * Runs down only while the segment is complete and is never reset, so bodies that enter again
   * after a knock-back bring no second grace.
   */
  private waittime = GRACE;

  constructor(
    readonly nowParent: DragonView,
    readonly nowIndex: number,
  ) {
    super();
    const { dragoninfo, leveldata } = nowParent;
    this.key = `${dragoninfo.id}_${nowIndex}`;
    // A missing entry makes the product NaN and a zero entry makes it 0, so both fall back to 100
    // times `dragonhp`. An entry of 50 with a factor of 3 gives 150.
    this.fenduanHp = dragoninfo.hp[nowIndex] * this.hpFactor() || 100 * leveldata.dragonhp;
    this.hp = this.fenduanHp;
    this.nowBoxNodeScript = this.addBoxNode();
    // Must follow the assignment of `hp`, which the label shows from the start.
    this.nowHpNodeScript = this.addHpNode();
  }

  get nowBoxNode(): Node | null {
    return this.nowBoxNodeScript?.node ?? null;
  }

  private hpFactor(): number {
    const { leveldata: level } = this.nowParent;
    if (isCoinLevel(level)) return coinHpFactor(level);
    return [level.dragonhp, level.dragonhpkunnan, level.dragonhpdiyu][Logic_Game.levelNanDu];
  }

  private addBoxNode(): Item_Box | null {
    const { dragoninfo, dragonBox } = this.nowParent;
    const codes = Logic_Game.levelNanDu === 2 ? dragoninfo.boxinfo2 : dragoninfo.boxinfo;
    // A missing or zero code counts as 1, which means no chest.
    const code = codes[this.nowIndex] || 1;
    const node = code === 1 ? null : NodePoolMgr.get(PoolType.item_Box);
    if (!node) return null;
    dragonBox.addChild(node);
    const box = node.getComponent(Item_Box)!;
    box.init(code);
    return box.isback ? null : box;
  }

  private addHpNode(): Item_Hp | null {
    const node = NodePoolMgr.get(PoolType.item_Hp);
    if (!node) return null;
    Logic_Game.renderView!.addHp(node);
    const label = node.getComponent(Item_Hp)!;
    label.init(this.hp);
    return label;
  }

  protected moveRiders(): void {
    this.nowHpNodeScript?.updateTagNode(this.nowTagNode, this.isLoadSuccess());
    this.nowBoxNodeScript?.updateTagNode(this.nowTagNode, this.isLoadSuccess());
  }

  // --- hits

  onBeHit(bullet: Node, kind?: abnormalType, forceCrit?: boolean, extra?: number): void {
    const hitter = bullet?.getComponent(BaseBullet);
    if (hitter) this.beHitBy(hitter, kind, forceCrit, extra);
  }

  beHitBy(hitter: Hitter, kind = abnormalType.normal, forceCrit = false, extra = 0): void {
    if (this.isDie || this.waittime > 0 || !this.isLoadSuccess() || this.nowParent.moveState === 2) return;
    const { attack, attacktype } = hitter.getBulletAttack(kind, this.key, forceCrit);
    const weakness = this.abnormalType.get(abnormalType.armor)?.value ?? 0;
    // The armor status and `extra` multiply: an attack of 100 with a status value of 20 and an
    // extra of 0.5 does 100 * 1.2 * 1.5 = 180.
    const harm = attack * (1 + weakness / 100) * (1 + extra);
    const share = hitter.skill?.skillbuffs.get(BuffType.触发hp比值伤害)?.[0];
    // A percentage of the hit points left before the main harm: at 1000 and a value of 10, this
    // takes 100 first.
    if (share && happens(share)) this.hurt((this.hp * share.value[0]) / 100, HurtType.hpattack);
    this.hurt(harm, kind === abnormalType.bleedHp ? HurtType.hpattack : attacktype);
    this.beHitAni(hitter.node?.world ?? null);
    this.onDie();
  }

  private hurt(amount: number, kind: HurtType): void {
    // Only `hp` stops at zero. The flying number still shows the full amount.
    this.hp = Math.max(0, this.hp - amount);
    this.nowHpNodeScript?.show(this.hp);
    this.flyHarm(amount, kind);
  }

  protected takeNumber(kind: HurtType): Item_Hurt | null {
    const render = Logic_Game.renderView!;
    const most = kind === HurtType.normal ? MOST_PLAIN_NUMBERS : MOST_NUMBERS;
    // At a limit the hit goes without a new number, but its harm has already been subtracted.
    const node = render.hurtNode.children.length < most ? NodePoolMgr.get(PoolType.item_Hurt) : null;
    if (node) render.addHurt(node);
    return node?.getComponent(Item_Hurt) ?? null;
  }

  addAbnormal(kind: abnormalType, status: SegmentStatus): void {
    this.abnormalType.set(kind, status);
  }

  removeAbnormal(kind: abnormalType): void {
    this.abnormalType.delete(kind);
  }

  isHaveAbnormal(kind: abnormalType): boolean {
    return this.abnormalType.has(kind);
  }

  // --- death

  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    if (this.waittime > 0 && this.isLoadSuccess()) this.waittime -= dt;
  }

  protected onDie(): void {
    if (this.isDie || this.hp > 0) return;
    const now = clock.monotonic();
    const since = now - Logic_Game.dieofftime;
    // If another segment died 20 ms ago, this one stays in the chain with no hit points until an
    // update at least `DEATH_GAP` after that death.
    if (since >= 0 && since < DEATH_GAP) return;
    Logic_Game.dieofftime = now;
    this.cleanFenDuan();
  }

  cleanFenDuan(): void {
    if (this.isDie) return;
    const chain = this.nowParent;
    // Coins fly from the middle body, so this must come before `leaveChain`, which clears
    // `nowTagNode`.
    if (this.nowTagNode) this.payCoins(this.nowTagNode);
    this.hp = 0;
    burst(this.leaveChain(), chain.skin!.burst);
    this.abnormalType.clear();
    this.nowHpNodeScript?.cleanHp();
    this.nowHpNodeScript = null;
    this.nowBoxNodeScript?.cleanHp();
    this.nowBoxNodeScript = null;
    AudioMgr.playEffect('death');
    Logic_Game.updateLevelPro();
    // Needs `isDie`, which `leaveChain` has set, or the last segment's death would not end the
    // chain.
    chain.overGame();
    const more = Logic_BuffControl.publisBuffs.first(BuffType.击杀额外词条获得);
    if (more && happens(more)) EventMgr.dispatchEvent(EVENT_TYPE.Game_Word);
  }

  private payCoins(from: Node): void {
    const { leveldata: level } = this.nowParent;
    if (isCoinLevel(level)) Logic_Game.game!.flyCoin(from.worldPosition, segmentCoins(level, this.nowIndex));
  }
}
