import {
  classNamed,
  Node,
  point,
  RADIANS,
  Size,
  view,
  type Point,
  type Skeleton,
  type Touch,
} from '@/engine';
import { ResKeeper } from '@/core/ResKeeper';
import { Excel } from '@/excel';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import type { LevelRow, PlayerView } from '../contracts';
import { Logic_BuffControl } from '../Logic_BuffControl';
import { Logic_Game } from '../Logic_Game';
import '../skills';
import { BaseSkill } from '../skills/BaseSkill';

/** The columns `dragonmode` of the levels: at the bottom he is dragged sideways, in the middle he turns. */
const MOVES = 1;

/** Straight up, or all but. */
const UP = 1.578;
/** From the lower edge of the screen to the hero's. */
const MARGIN = 20;
/** How far ahead the crosshair floats. */
const AHEAD = 350;

/** How the two nitrogen tanks stand beside the hero, where he stands in the middle of the screen. */
const TANKS: Readonly<Record<string, number>> = { jiguangpao: -110, 'jiguangpao-001': 100 };
const TANK_DROP = 20;
/** Seconds until a tank stands. */
const TANK_RISES = 1.6;

/** The hero: he takes the player's finger, and carries the weapons. */
export class UI_GamePlayer extends ResKeeper implements PlayerView {
  static readonly parts = {
    touchNode: Node,
    lineNode: Node,
    zhunxinNode: Node,
    pointNode: Node,
    sendNode: Node,
    jiantou: Node,
  };
  declare readonly touchNode: Node;
  declare readonly lineNode: Node;
  declare readonly zhunxinNode: Node;
  declare readonly pointNode: Node;
  declare readonly sendNode: Node;
  declare readonly jiantou: Node;
  /** Filled by the prefab. */
  playerAni!: Skeleton;
  chongji1!: Skeleton;
  chongji2!: Skeleton;

  readonly instanceMap = new Map<string, BaseSkill>();
  touchAngle = UP;
  tagwords: Point = point();

  private dragonlevel: LevelRow | null = null;
  /** The one that steers; others don't count until it is lifted. */
  private finger: Touch | null = null;

  private get moves(): boolean {
    return this.dragonlevel?.dragonmode === MOVES;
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
      if (animation === 'gongji') this.playerAttack('daiji', true);
    };
    this.tagwords = this.node.worldPosition;
  }

  private initMode(): void {
    const { moves } = this;
    this.zhunxinNode.active = false;
    this.pointNode.scale = 0;
    this.lineNode.active = moves;
    this.jiantou.active = !moves;
    this.turnTo(UP);
    const height = this.getComponent(Size)!.height;
    this.node.y = moves ? height / 2 + MARGIN - view.height / 2 : 0;
  }

  // --- the finger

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

  /** Aims at the finger. */
  private standMode({ position }: Touch): void {
    const at = this.node.parent!.toLocal(position);
    this.turnTo(Math.atan2(at.y - this.node.y, at.x - this.node.x));
    this.zhunxinNode.active = true;
    this.zhunxinNode.setPosition(AHEAD * Math.cos(this.touchAngle), AHEAD * Math.sin(this.touchAngle));
    this.pointNode.scale = 1;
  }

  private turnTo(angle: number): void {
    this.touchAngle = angle;
    this.pointNode.angle = this.jiantou.angle = angle / RADIANS;
  }

  /** Goes sideways with the finger, up to the edges of the screen. */
  private moveMode({ delta }: Touch): void {
    const limit = (view.width - this.getComponent(Size)!.width) / 2;
    this.node.x = Math.max(-limit, Math.min(limit, this.node.x + delta.x));
  }

  // --- the weapons

  /** Of the weapons that the player has equipped, only the first comes along; boxes bring the others. */
  private initSkill(): void {
    this.instanceMap.clear();
    if (Logic_Game._levelModel !== 0) return;
    const first = PlayerDataMgr.dressUpArray.find((id) => id > 0);
    if (first) this.addSkill(first);
  }

  /** Some weapons only help from outside: they have no class, and nothing comes of them here. */
  addSkill(skillId: number): void {
    const name = Excel.dragonskill(skillId)?.skilllogic;
    const type = name ? classNamed(name) : null;
    if (!name || !type || this.instanceMap.has(name)) return;
    const place = new Node(name);
    const weapon = place.addComponent(type) as BaseSkill;
    weapon.init(skillId, this.sendNode);
    this.instanceMap.set(name, weapon);
    this.node.addChild(place);
  }

  resetAllSkillCd(): void {
    for (const weapon of this.instanceMap.values()) weapon.resetCd();
  }

  override onUpdate(dt: number): void {
    for (const weapon of this.instanceMap.values()) weapon.onUpdate(dt);
  }

  // --- what is seen of him and his tanks

  playerAttack(animation: string, loop = false): void {
    if (this.playerAni.animation !== animation) this.playerAni.setAnimation(animation, loop);
  }

  /** Lets one of the tanks rise beside him, once in a battle. */
  showChongJi(tank: Skeleton): void {
    const { node } = tank;
    if (node.active) return;
    node.active = true;
    tank.setAnimation('bian', false);
    this.scheduleOnce(() => this.shoujiChongJi(tank), TANK_RISES);
    if (this.moves) node.y = this.node.y;
    else node.setPosition(node.x + TANKS[node.name], this.node.y - TANK_DROP);
  }

  gongjiChongJi(tank: Skeleton): void {
    tank.setAnimation('gongji', true);
  }

  shoujiChongJi(tank: Skeleton): void {
    tank.setAnimation('daiji2', true);
  }
}
