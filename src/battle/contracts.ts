import type { Node, Point, Skeleton } from '@/engine';
import type { ResKeeper } from '@/core/ResKeeper';
import type { Row } from '@/excel';
import type { abnormalType, BuffType, GameStatus, HurtType } from './Const_Game';

/**
 * The interfaces between the parts of a battle. Chains, weapons, bullets and the screen import each other's
 * types from here instead of each other's files, so that none depends on another's implementation.
 */

/** A main level or a coin-dungeon level. They share all columns that the battle reads. */
export type LevelRow = Row<'dragonlevel'> | Row<'dragonjinzhulevel'>;
export type ChainRow = Row<'dragoninfo'>;
export type WeaponRow = Row<'dragonskill'>;
export type BulletRow = Row<'dragonbullet'>;
export type BuffRow = Row<'dragonbuff'>;

/** Buff rows by kind, in the order they were added. */
export type BuffMap = Map<BuffType, BuffRow[]>;

// --- chains

/** A status on a segment. `value` is its strength in percent. */
export interface SegmentStatus {
  isjihuo: boolean;
  value: number;
}

/** A status on a whole chain, in seconds; `bizhi` is its strength as a fraction. */
export interface ChainStatus {
  continuetime: number;
  bizhi: number;
  waittime: number;
}

/** A run of bodies that share hit points; implemented by `DragonNewFenDun`. */
export interface Segment {
  readonly nowParent: Chain;
  /** The index in the chain, 0 at the head. */
  readonly nowIndex: number;
  readonly isDie: boolean;
  /** The initial hit points, still readable after the segment's death. */
  readonly fenduanHp: number;
  /** The current hit points. */
  readonly hp: number;
  /** From the head backwards. */
  readonly nowBodys: readonly Node[];
  /** The middle body, at which weapons aim. Null while too few bodies are on the path. */
  readonly nowTagNode: Node | null;
  readonly nowBoxNode: Node | null;
  readonly abnormalType: ReadonlyMap<abnormalType, SegmentStatus>;
  /** A unique key from the chain's row and the segment's index, such as "7_12". */
  readonly key: string;
  /** `extra` is added damage as a fraction: 0.5 for +50 %. */
  onBeHit(bullet: Node, kind?: abnormalType, forceCrit?: boolean, extra?: number): void;
  /** Like `onBeHit`, for callers without a bullet node. */
  beHitBy(hitter: Hitter, kind?: abnormalType, forceCrit?: boolean, extra?: number): void;
  addAbnormal(kind: abnormalType, status: SegmentStatus): void;
  removeAbnormal(kind: abnormalType): void;
  isHaveAbnormal(kind: abnormalType): boolean;
  /** Kills the segment at once: pays its coins, opens its chest, and splits the chain. */
  cleanFenDuan(): void;
}

/** The front piece of a chain: `DragonHead`. */
export interface ChainHead {
  readonly node: Node;
  /** The index of the next path point. Equals the path's length once the head has reached the end. */
  readonly moveIndex: number;
  /** "zou" (walking), or "nu" (raging) during a rush. */
  setAni(name: string, chainIndex?: number): void;
  /** Turns the head towards the player. */
  lockPlayer(): void;
}

/** One enemy from head to tail: `DragonView`. */
export interface Chain {
  readonly node: Node;
  readonly leveldata: LevelRow;
  readonly dragoninfo: ChainRow;
  readonly fenduanObject: readonly Segment[];
  fendundiecount: number;
  readonly nowHead: Node | null;
  /** The head's component; null until the chain is built. */
  readonly head: ChainHead | null;
  /** The parent node of the bodies and the tail. */
  readonly dragonNode: Node;
  /** The sampled path, and the index in it of each point of the level's file. */
  readonly pathdata: readonly Point[];
  readonly originalIndices: ReadonlyMap<number, number>;
  /** The index among the battle's chains. */
  readonly nowindex: number;
  /** 1 forward, 2 knocked back. */
  readonly moveState: 1 | 2;
  readonly isOver: boolean;
  readonly bodycutcount: number;
  /** Speed modifiers set from outside: a rush, a slow stretch of the path, and the player's speed setting. */
  addspeed: number;
  jianshubizhi1: number;
  kuaiSpeed: number;
  readonly abnormalType: Map<abnormalType, ChainStatus>;
  init(level: LevelRow, row: ChainRow, points: readonly Point[], index: number): Promise<void>;
  onUpdate(dt: number): void;
  getDragonBodyCut(body: Node): Segment | null;
  /** Knocks the chain back. `done` is called once: after the pause that follows, or when the chain dies. */
  fuhuoDragon(distance?: number, speed?: number, done?: () => void): void;
  addJianShuEff(): void;
  removeAllBody(): void;
}

/** The chain and segment that a body belongs to. */
export interface Hit {
  dragonView: Chain;
  dragoncut: Segment;
}

// --- weapons and bullets

export interface Attack {
  attack: number;
  attacktype: HurtType;
}

/** A source of damage: a bullet, or an effect that it left behind, which has no `node`. */
export type Hitter = Pick<Bullet, 'skill' | 'bulletId' | 'getBulletAttack'> & Partial<Pick<Bullet, 'node'>>;

/** A bullet's launch arguments. Bullets that need more extend this interface beside their class. */
export interface LaunchArgs {
  /** A world position, by default the muzzle's. */
  sendPos?: Point | null;
  /** In degrees, by default straight up. */
  angle?: number;
  isFenLie?: boolean;
  isChuan?: boolean;
}

/** Base of all weapons: `BaseSkill`. */
export interface Weapon {
  readonly node: Node;
  readonly skillId: number;
  readonly skilldata: WeaponRow;
  readonly sendNode: Node;
  readonly skillbuffs: BuffMap;
  init(skillId: number, sendNode: Node): void;
  onUpdate(dt: number): void;
  addSkillBuff(row: BuffRow | null): void;
  getSkillAttack(forceCrit?: boolean): Attack;
  /** Suspends that bullet's fire slot if `wait` is true, and otherwise resumes it. */
  stopCd(bulletId: number, wait?: boolean): void;
  resetCd(): void;
}

/** Base of all bullets: `BaseBullet`. */
export interface Bullet {
  readonly node: Node;
  readonly bulletId: number;
  readonly skill: Weapon | null;
  readonly isclean: boolean;
  init(bulletId: number, sendNode: Node | null, skill: Weapon, args?: LaunchArgs): void;
  onUpdate(dt: number): void;
  getBulletAttack(kind?: abnormalType, key?: string, forceCrit?: boolean): Attack;
  /** Returns the bullet to its pool, and resumes its weapon's fire slot. */
  isCleanBullet(): void;
}

// --- the screen

/** 1 is the upper bullet layer, 2 the lower. */
export type BulletLayer = 1 | 2;

/** The layers for all short-lived objects; implemented by `UI_GameRenderNode`. */
export interface RenderView extends Pick<ResKeeper, 'autoReleaseRes'> {
  readonly node: Node;
  /** The parent of the damage numbers, of which there are at most fifty. */
  readonly hurtNode: Node;
  addBullet(bullet: Node, animated?: boolean, layer?: BulletLayer): void;
  /** Moves a live bullet to another layer. */
  removeBulletLayout(bullet: Node, animated?: boolean, layer?: BulletLayer): void;
  addHp(label: Node): void;
  addHurt(label: Node): void;
  addTrail(trail: Node): void;
  addEffect(effect: Node): void;
  addOhterNode(node: Node, index?: number): void;
  onUpdate(dt: number): void;
  /** Numbers are hidden under a popup, where they would compete with its texts. */
  showNumbers(shown: boolean): void;
  /** Before a revive: recycles everything but the HP labels, and lets every weapon fire at once. */
  cleanAllGame(): void;
  /** When the battle is left. */
  cleanRenderNode(): void;
}

/** The hero and the carried weapons; implemented by `UI_GamePlayer`. */
export interface PlayerView {
  readonly node: Node;
  readonly sendNode: Node;
  /** The hero's starting position in the field, which depends on the screen's height. Paths may end there. */
  readonly home: Point;
  /** The same place in the world. The heads face it. */
  readonly tagwords: Point;
  /** The aim in radians. */
  readonly touchAngle: number;
  /** The carried weapons by class name. */
  readonly instanceMap: ReadonlyMap<string, Weapon>;
  readonly chongji1: Skeleton;
  readonly chongji2: Skeleton;
  addSkill(skillId: number): void;
  playerAttack(animation: 'daiji' | 'gongji', loop?: boolean): void;
  showChongJi(turret: Skeleton): void;
  gongjiChongJi(turret: Skeleton): void;
  shoujiChongJi(turret: Skeleton): void;
  resetAllSkillCd(): void;
  onUpdate(dt: number): void;
}

/** The battle screen: `UI_Game`. */
export interface BattleScreen {
  readonly node: Node;
  updateJindu(deadCount: number): void;
  /** In the coin dungeon, flies coins from a world position to the counter. */
  flyCoin(from: Point, value: number): void;
  addCoin(amount: number): void;
  SetGameStatus(status: GameStatus): void;
}
