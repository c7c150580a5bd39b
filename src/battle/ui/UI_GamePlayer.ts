import {
  classNamed,
  Node,
  point,
  RADIANS,
  Size,
  view,
  type Point,
  type Skeleton,
  type SkeletonData,
  type Touch,
} from '@/engine';
import { ResKeeper } from '@/core/ResKeeper';
import { Excel } from '@/excel';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { withParts } from '@/ui/withParts';
import { PlayerMode } from '../Const_Game';
import type { LevelRow, PlayerView } from '../contracts';
import { Logic_BuffControl } from '../Logic_BuffControl';
import { Logic_Game } from '../Logic_Game';
import { prepareWeapons } from '../skills';
import { BaseSkill } from '../skills/BaseSkill';

/** The initial aim in radians: almost straight up. */
const UP = 1.578;
/** Gap between the bottom of the screen and the nurse. */
const MARGIN = 20;
/** Distance from the nurse to the crosshair. */
const CROSSHAIR_DISTANCE = 350;
/** In turret mode (the nurse stands in the centre) the pad is smaller and lower. */
const SMALL_PAD = { scale: 0.62, drop: 52 };
const PAD_DROP = 4;

/** Placement of the two nitrogen tanks in turret mode. */
const TANKS: Readonly<Record<string, number>> = { jiguangpao: -110, 'jiguangpao-001': 100 };
const TANK_DROP = 20;
const SMALL_TANK_SCALE = 0.23;
/** Duration of a tank's entrance animation. */
const TANK_RISE_SECONDS = 1.6;

type Mood = 'brave' | 'scared' | 'defeated';
/** The idle and attack animations with a frightened face. */
const SCARED = { daiji: 'daiji_scared', gongji: 'gongji_scared' } as const;

/** The nurse: handles the player's touch input and carries the weapons. */
export class UI_GamePlayer
  extends withParts(ResKeeper, {
    touchNode: Node,
    lineNode: Node,
    zhunxinNode: Node,
    pointNode: Node,
    sendNode: Node,
    jiantou: Node,
    pad: Node,
  })
  implements PlayerView
{
  /** Set by the prefab. */
  playerAni!: Skeleton;
  chongji1!: Skeleton;
  chongji2!: Skeleton;
  /** The skeleton for turret mode, in which the cannon rotates around the nurse. */
  turret!: SkeletonData;

  readonly instanceMap = new Map<string, BaseSkill>();
  touchAngle = UP;
  tagwords: Point = point();

  private mood: Mood = 'brave';
  private dragonlevel: LevelRow | null = null;
  /** The steering touch. Other touches are ignored until it ends. */
  private finger: Touch | null = null;

  private get moves(): boolean {
    return this.dragonlevel?.dragonmode === PlayerMode.moves;
  }

  override start(): void {
    this.dragonlevel = Logic_Game.getLevelData(Logic_Game.levelId);
    this.initMode();
    Logic_BuffControl.initTest();
    this.initSkill();
    const { touchNode } = this;
    touchNode.on('touchstart', this.onTouchStart, this);
    touchNode.on('touchmove', this.onTouchMove, this);
    touchNode.on('touchend', this.onTouchUp, this);
    touchNode.on('touchcancel', this.onTouchUp, this);
    this.playerAni.onComplete = (animation) => {
      if (animation === 'gongji' || animation === SCARED.gongji) this.playerAttack('daiji', true);
    };
  }

  override onResize(): void {
    this.updatePosition();
  }

  private initMode(): void {
    const { moves } = this;
    this.zhunxinNode.active = false;
    this.pointNode.scale = 0;
    this.lineNode.active = moves;
    this.jiantou.active = !moves;
    if (!moves) {
      this.playerAni.data = this.turret;
      this.pad.scale = SMALL_PAD.scale;
    }
    this.turnTo(UP);
    this.updatePosition();
  }

  get home(): Point {
    return point(0, this.moves ? this.getComponent(Size)!.height / 2 + MARGIN - view.height / 2 : 0);
  }

  private updatePosition(): void {
    const { node, home } = this;
    node.y = home.y;
    this.goTo(node.x);
    this.tagwords = node.parent!.toWorld(home);
    for (const { node: tank } of [this.chongji1, this.chongji2]) this.placeTank(tank);
  }

  private placeTank(tank: Node): void {
    const { x, y } = this.node;
    if (this.moves) tank.y = y;
    else {
      tank.scale = SMALL_TANK_SCALE;
      tank.setPosition(x + TANKS[tank.name], y - TANK_DROP);
    }
  }

  // --- touch input

  onTouchStart(touch: Touch): void {
    if (this.finger) return;
    this.finger = touch;
    if (!this.moves) this.standMode(touch);
  }

  onTouchMove(touch: Touch): void {
    if (touch !== this.finger) return;
    if (this.moves) this.moveMode(touch);
    else this.standMode(touch);
  }

  onTouchUp(touch: Touch): void {
    if (touch !== this.finger) return;
    this.finger = null;
    this.zhunxinNode.active = false;
    this.pointNode.scale = 0;
  }

  /** Aims at the touch. */
  private standMode({ position }: Touch): void {
    const at = this.node.parent!.toLocal(position);
    this.turnTo(Math.atan2(at.y - this.node.y, at.x - this.node.x));
    this.zhunxinNode.active = true;
    this.zhunxinNode.setPosition(
      CROSSHAIR_DISTANCE * Math.cos(this.touchAngle),
      CROSSHAIR_DISTANCE * Math.sin(this.touchAngle),
    );
    this.pointNode.scale = 1;
  }

  private turnTo(angle: number): void {
    this.touchAngle = angle;
    this.pointNode.angle = this.jiantou.angle = angle / RADIANS;
    if (!this.moves) this.playerAni.turn('aim', angle / RADIANS - 90);
  }

  /** Moves sideways with the touch, clamped to the screen. */
  private moveMode({ delta }: Touch): void {
    this.goTo(this.node.x + delta.x);
  }

  private goTo(x: number): void {
    const limit = (view.width - this.getComponent(Size)!.width) / 2;
    this.node.x = Math.max(-limit, Math.min(limit, x));
    this.pad.setPosition(this.node.x, this.node.y - (this.moves ? PAD_DROP : SMALL_PAD.drop));
  }

  // --- weapons

  /** A battle starts with only the first equipped weapon; chests bring the others. */
  private initSkill(): void {
    this.instanceMap.clear();
    if (Logic_Game._levelModel !== 0) return;
    const first = PlayerDataMgr.dressUpArray.find((id) => id > 0);
    if (first) this.addSkill(first);
  }

  /** Passive weapons have no component class and are ignored here. */
  addSkill(skillId: number): void {
    const name = Excel.dragonskill(skillId)?.skilllogic;
    const type = name ? classNamed(name) : null;
    if (!name || !type || this.instanceMap.has(name)) return;
    const place = new Node(name);
    const weapon = place.addComponent(type) as BaseSkill;
    weapon.init(skillId, this.sendNode);
    this.instanceMap.set(name, weapon);
    this.node.addChild(place);
    void prepareWeapons([skillId]);
  }

  resetAllSkillCd(): void {
    for (const weapon of this.instanceMap.values()) weapon.resetCd();
  }

  override onUpdate(dt: number): void {
    for (const weapon of this.instanceMap.values()) weapon.onUpdate(dt);
  }

  // --- animations of the nurse and the tanks

  playerAttack(animation: 'daiji' | 'gongji', loop = false): void {
    if (this.mood === 'defeated') return;
    const name = this.mood === 'scared' ? SCARED[animation] : animation;
    if (this.playerAni.animation !== name) this.playerAni.setAnimation(name, loop);
  }

  setMood(mood: Mood): void {
    if (mood === this.mood) return;
    this.mood = mood;
    if (mood === 'defeated') this.playerAni.setAnimation('defeated', false);
    else this.playerAttack('daiji', true);
  }

  /** Shows a nitrogen tank beside the nurse. Does nothing if it is already shown. */
  showChongJi(tank: Skeleton): void {
    const { node } = tank;
    if (node.active) return;
    node.active = true;
    tank.setAnimation('bian', false);
    this.scheduleOnce(() => this.shoujiChongJi(tank), TANK_RISE_SECONDS);
  }

  gongjiChongJi(tank: Skeleton): void {
    tank.setAnimation('gongji', true);
  }

  shoujiChongJi(tank: Skeleton): void {
    tank.setAnimation('daiji2', true);
  }
}
