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
import { PlayerMode } from '../Const_Game';
import type { LevelRow, PlayerView } from '../contracts';
import { Logic_BuffControl } from '../Logic_BuffControl';
import { Logic_Game } from '../Logic_Game';
import { prepareWeapons } from '../skills';
import { BaseSkill } from '../skills/BaseSkill';

/** Straight up, or all but. */
const UP = 1.578;
/** From the lower edge of the screen to the hero's. */
const MARGIN = 20;
/** How far ahead the crosshair floats. */
const AHEAD = 350;
/** In the middle of the screen he has less room: his pad is smaller, and lies under his feet. */
const SMALL_PAD = { scale: 0.62, y: -52 };

/** How the two nitrogen tanks stand beside the hero, where he stands in the middle of the screen. */
const TANKS: Readonly<Record<string, number>> = { jiguangpao: -110, 'jiguangpao-001': 100 };
const TANK_DROP = 20;
const SMALL_TANK = 0.23;
/** Seconds until a tank stands. */
const TANK_RISES = 1.6;

type Mood = 'brave' | 'scared' | 'defeated';
/** The idle and attack animations with a frightened face. */
const SCARED = { daiji: 'daiji_scared', gongji: 'gongji_scared' } as const;

/** The hero: he takes the player's finger, and carries the weapons. */
export class UI_GamePlayer extends ResKeeper implements PlayerView {
  static readonly parts = {
    touchNode: Node,
    lineNode: Node,
    zhunxinNode: Node,
    pointNode: Node,
    sendNode: Node,
    jiantou: Node,
    pad: Node,
  };
  declare readonly touchNode: Node;
  declare readonly lineNode: Node;
  declare readonly zhunxinNode: Node;
  declare readonly pointNode: Node;
  declare readonly sendNode: Node;
  declare readonly jiantou: Node;
  declare readonly pad: Node;
  /** Filled by the prefab. */
  playerAni!: Skeleton;
  chongji1!: Skeleton;
  chongji2!: Skeleton;
  /** His figure where he stands in the middle: the cannon turns round him. */
  turret!: SkeletonData;

  readonly instanceMap = new Map<string, BaseSkill>();
  touchAngle = UP;
  tagwords: Point = point();

  private mood: Mood = 'brave';
  private dragonlevel: LevelRow | null = null;
  /** The one that steers; others don't count until it is lifted. */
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
    view.on('resize', this.takePlace, this);
  }

  override onDestroy(): void {
    super.onDestroy();
    view.off('resize', this.takePlace, this);
  }

  private initMode(): void {
    const { moves } = this;
    this.zhunxinNode.active = false;
    this.pointNode.scale = 0;
    this.lineNode.active = moves;
    this.jiantou.active = !moves;
    if (!moves) {
      this.playerAni.data = this.turret;
      Object.assign(this.pad, SMALL_PAD);
    }
    this.turnTo(UP);
    this.takePlace();
  }

  /** Also when the window has changed. */
  private takePlace(): void {
    const { node } = this;
    node.y = this.moves ? this.getComponent(Size)!.height / 2 + MARGIN - view.height / 2 : 0;
    this.goTo(node.x);
    this.tagwords = node.parent!.toWorld(point(0, node.y));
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
    if (!this.moves) this.playerAni.turn('aim', angle / RADIANS - 90);
  }

  /** Goes sideways with the finger, up to the edges of the screen. */
  private moveMode({ delta }: Touch): void {
    this.goTo(this.node.x + delta.x);
  }

  private goTo(x: number): void {
    const limit = (view.width - this.getComponent(Size)!.width) / 2;
    this.node.x = Math.max(-limit, Math.min(limit, x));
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
    void prepareWeapons([skillId]);
  }

  resetAllSkillCd(): void {
    for (const weapon of this.instanceMap.values()) weapon.resetCd();
  }

  override onUpdate(dt: number): void {
    for (const weapon of this.instanceMap.values()) weapon.onUpdate(dt);
  }

  // --- what is seen of him and his tanks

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

  /** Lets one of the tanks rise beside him, once in a battle. */
  showChongJi(tank: Skeleton): void {
    const { node } = tank;
    if (node.active) return;
    node.active = true;
    tank.setAnimation('bian', false);
    this.scheduleOnce(() => this.shoujiChongJi(tank), TANK_RISES);
    if (this.moves) node.y = this.node.y;
    else {
      node.scale = SMALL_TANK;
      node.setPosition(this.node.x + TANKS[node.name], this.node.y - TANK_DROP);
    }
  }

  gongjiChongJi(tank: Skeleton): void {
    tank.setAnimation('gongji', true);
  }

  shoujiChongJi(tank: Skeleton): void {
    tank.setAnimation('daiji2', true);
  }
}
