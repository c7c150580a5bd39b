import { Camera, Node, Skeleton } from '@/engine';
import { ArrayUtils } from '@/core/ArrayUtils';
import { Excel, type Row } from '@/excel';
import { Crowd } from '@/side/MiNiGameCommon/Crowd';
import { EffectLayer } from '@/side/MiNiGameCommon/EffectLayer';
import { MiNiGameRoot } from '@/side/MiNiGameCommon/MiNiGameRoot';
import { playOnce } from '@/side/MiNiGameCommon/nodes';
import { clamp } from '@/side/MiNiGameCommon/vectors';
import { withParts } from '@/ui/withParts';
import { Game44Courier } from './Game44Courier';
import { Game44Defender } from './Game44Defender';
import type { Game44Enemy } from './Game44Enemy';
import { Game44Hud } from './Game44Hud';
import { Game44Joystick } from './Game44Joystick';
import { Game44Shop, type Goods } from './Game44Shop';
import { Game44Waves, RESTAURANT_MUSIC } from './Game44Waves';
import { MiNiGame44Cicrle } from './MiNiGame44Cicrle';
import { MiniGame44Table } from './MiniGame44Table';
import { MiNiGameMgr44 } from './MiNiGameMgr44';
import { POP_SECONDS, pulse } from './motions';

const MAX_HIT_NUMBERS = 12;

/** The takeaway arena: a courier packs orders for food, and spends it on riders who defend the restaurant's door. */
export class MiNiGame44 extends withParts(MiNiGameRoot, {
  /** Shows the restaurant and the street. It is the courier's child, and so follows her. */
  miniGame44Camera: Camera,
  miniGame44UiCamera: Camera,
  /** The empty restaurant, shown behind a popup while the cameras are off. */
  bg: Node,
  hud: Game44Hud,
  joystickNode: Game44Joystick,
  playerNode: Game44Courier,
  levelUpSp: Skeleton,
  /** The purchase circles. */
  cicrleNode: Node,
  tableNode: Node,
  /** The door, which enemies walk to. */
  endNode: Node,
  /** The cashier. */
  shouyingNode: Node,
  /** The enemies. Its width is the width of the street that they use. */
  enemyNode: Node,
  /** The defenders. Its size is the area in which they wait. */
  ownerNode: Node,
  /** Bullets and fireballs. */
  bullectNode: Node,
  effectNode: Node,
  coinNode: Node,
  hitNode: Node,
}) {
  readonly mgr = MiNiGameMgr44;
  readonly defenders = new Crowd<Game44Defender>({ includesDying: true });
  /** The enemies that have crossed the fight line. */
  readonly attackers = new Crowd<Game44Enemy>({ includesDying: true });
  gameData!: Row<'waimaizhiwangkz'>;
  shop!: Game44Shop;
  waves!: Game44Waves;
  hitNumbers!: EffectLayer;

  protected override readonly music = RESTAURANT_MUSIC;

  private life = 0;

  /** The restaurant's HP. */
  get hp(): number {
    return this.life;
  }

  set hp(value: number) {
    this.life = clamp(value, 0, this.gameData.HP);
    this.hud.showHp(this.life / this.gameData.HP);
    if (this.life === 0) this.finish(false, '病菌闯进了餐厅！');
  }

  onDoorReached(): void {
    this.mgr.playCue('受击');
    pulse(this.shouyingNode, 1.1);
    this.hp -= this.gameData.Gamerdamage;
    this.waves.endIfCleared();
  }

  /** Carries out a purchase that the shop has completed. */
  deliver(goods: Goods): void {
    if (goods === 'melee' || goods === 'long') {
      this.mgr.playCue('购买角色');
      this.createOwner(this.shop.riderOf(goods).CorrespondingRole);
      return;
    }
    this.mgr.playCue('升级词条');
    playOnce(this.levelUpSp);
    if (goods === 'up') this.updateWaiMaiData();
    else this.updateTableWmicon();
  }

  createOwner(roleId = 1): Game44Defender {
    const role = Excel.waimaizhiwangjuese(roleId)!;
    const defender = this.mgr.spawn(role.Animation, this.ownerNode).getComponent(Game44Defender)!;
    defender.initData(role);
    return defender;
  }

  /** Pays a dead boss's reward once its popup has opened, even if another boss's popup replaces it meanwhile. */
  showAward(): void {
    const amount = ArrayUtils.randomArrayOne(this.waves.curWaveData.Bossreward)!;
    this.mgr.playCue('boss奖励弹出');
    this.hud.showAward(amount);
    this.scheduleOnce(() => (this.shop.myFood += amount), POP_SECONDS);
  }

  protected override initData(): void {
    this.gameData = Excel.waimaizhiwangkz(1)!;
    this.shop = new Game44Shop();
    this.waves = this.enemyNode.addComponent(Game44Waves);
    this.hitNumbers = new EffectLayer(this.mgr, this.hitNode, MAX_HIT_NUMBERS);
    this.hp = this.gameData.HP;
  }

  protected override startGame(): void {
    this.updateWaiMaiData();
    this.updateTableWmicon();
    this.waves.startWave(0);
    this.joystickNode.listen(this.node, this.playerNode);
  }

  override onUpdate(dt: number): void {
    this.hud.showStock(this.shop.myFood, this.ownerNode.children.length);
    this.playerNode.walk(dt);
  }

  protected override onPauseChanged(isPaused: boolean): void {
    this.switchCameras(!isPaused && !this.mgr.IsGameOver);
  }

  protected override showResult(isWin: boolean, cause?: string): void {
    this.switchCameras(false);
    super.showResult(isWin, cause);
  }

  private switchCameras(isOn: boolean): void {
    this.miniGame44Camera.enabled = this.miniGame44UiCamera.enabled = isOn;
    this.bg.active = !isOn;
  }

  /** Shows the current prices on all circles. */
  private updateWaiMaiData(): void {
    for (const circle of this.cicrleNode.getComponentsInChildren(MiNiGame44Cicrle)) circle.setQuan();
  }

  /** Shows the packing level's goods on the tables, and hands out its spatulas. */
  private updateTableWmicon(): void {
    for (const { figure } of this.tableNode.getComponentsInChildren(MiniGame44Table))
      figure.setAnimation(this.shop.curPackData.Img, true);
    this.playerNode.addKnife();
  }
}
