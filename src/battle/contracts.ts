import type { Node, Point, Skeleton } from '@/engine';
import type { Row } from '@/excel';
import type { abnormalType, BuffType, GameStatus, HurtType } from './Const_Game';

/**
 * What the parts of a battle know of one another. Chains, weapons, bullets and the screen import each other's
 * types from here and never each other's files, so none of them depends on how another one is built.
 */

/** A main level, or one of the coin dungeon, which has all columns that the battle reads in common. */
export type LevelRow = Row<'dragonlevel'> | Row<'dragonjinzhulevel'>;
export type ChainRow = Row<'dragoninfo'>;
export type WeaponRow = Row<'dragonskill'>;
export type BulletRow = Row<'dragonbullet'>;
export type BuffRow = Row<'dragonbuff'>;

/** Buff rows by their kind, in the order of their arrival. */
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

/** A run of bodies with hit points of their own: `DragonNewFenDun`. */
export interface Segment {
  readonly nowParent: Chain;
  /** Its place in the chain, 0 at the head. */
  readonly nowIndex: number;
  readonly isDie: boolean;
  /** The hit points it began with; they stay readable after its death. */
  readonly fenduanHp: number;
  /** The hit points it has now. */
  readonly hp: number;
  /** From the head backwards. */
  readonly nowBodys: readonly Node[];
  /** The body that stands for the segment: weapons aim at it. None while too few bodies are on the path. */
  readonly nowTagNode: Node | null;
  readonly nowBoxNode: Node | null;
  readonly abnormalType: ReadonlyMap<abnormalType, SegmentStatus>;
  /** What bullets remember a segment by: the chain's row and the segment's place, "7_12". */
  readonly key: string;
  onBeHit(bullet: Node, kind?: abnormalType, forceCrit?: boolean, extra?: number): void;
  /** The same for whoever has no node with a bullet on it. */
  beHitBy(hitter: Hitter, kind?: abnormalType, forceCrit?: boolean, extra?: number): void;
  addAbnormal(kind: abnormalType, status: SegmentStatus): void;
  removeAbnormal(kind: abnormalType): void;
  isHaveAbnormal(kind: abnormalType): boolean;
  cleanFenDuan(): void;
}

/** The front piece of a chain: `DragonHead`. */
export interface ChainHead {
  readonly node: Node;
  /** The index of the path's next point; the path's length once the head stands at its end. */
  readonly moveIndex: number;
  /** "zou", or "nu" in a burst of speed. */
  setAni(name: string, chainIndex?: number): void;
  /** Turns it towards the player. */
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
  /** The same node's component; none before the chain is built. */
  readonly head: ChainHead | null;
  /** The layer of its bodies and its tail. */
  readonly dragonNode: Node;
  /** The sampled path, and where each point of the level's file lies in it. */
  readonly pathdata: readonly Point[];
  readonly originalIndices: ReadonlyMap<number, number>;
  /** Its place among the chains of the battle. */
  readonly nowindex: number;
  /** 1 forward, 2 knocked back. */
  readonly moveState: 1 | 2;
  readonly isOver: boolean;
  readonly bodycutcount: number;
  /** Set from outside: a burst of speed, a slow stretch of the path, the player's speed step. */
  addspeed: number;
  jianshubizhi1: number;
  kuaiSpeed: number;
  readonly abnormalType: Map<abnormalType, ChainStatus>;
  init(level: LevelRow, row: ChainRow, points: readonly Point[], index: number): Promise<void>;
  onUpdate(dt: number): void;
  getDragonBodyCut(body: Node): Segment | null;
  /** Knocks it back. `done` is called once: after the pause that follows, or when the chain dies. */
  fuhuoDragon(distance?: number, speed?: number, done?: () => void): void;
  addJianShuEff(): void;
  removeAllBody(): void;
}

/** What a touched body belongs to. */
export interface Hit {
  dragonView: Chain;
  dragoncut: Segment;
}

// --- weapons and bullets

export interface Attack {
  attack: number;
  attacktype: HurtType;
}

/** Whoever can say how hard a hit is: a bullet, or a status that it left behind. */
export type Hitter = Pick<Bullet, 'skill' | 'bulletId' | 'getBulletAttack'>;

/**
 * How a weapon launches a bullet. The base reads the first four; the others belong to single kinds of bullet,
 * which say beside their class what they mean.
 */
export interface LaunchArgs {
  /** A point of the world; the muzzle if not given. */
  sendPos?: Point | null;
  /** Degrees; straight up if not given. */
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
  /** With `wait` the slot of that bullet stands still, without it goes on. */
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
  /** Ends the bullet: back into its pool, and its weapon's slot goes on. */
  isCleanBullet(): void;
}

// --- the screen

/** 1 the upper, 2 the bottom layer of bullets. */
export type BulletLayer = 1 | 2;

/** The layers of everything short-lived: `UI_GameRenderNode`. */
export interface RenderView {
  readonly node: Node;
  /** Damage numbers; nobody adds one while it holds fifty. */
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
  /** Under a popup they would compete with its own texts. */
  showNumbers(shown: boolean): void;
  /** Before a revive: all but the hit points goes back into its pool, and every weapon may fire at once. */
  cleanAllGame(): void;
  /** When the battle is left. */
  cleanRenderNode(): void;
}

/** The hero and the weapons he carries: `UI_GamePlayer`. */
export interface PlayerView {
  readonly node: Node;
  readonly sendNode: Node;
  /** Where he stood when the battle began; heads look there. */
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
  /** Coin dungeon: from a point of the world to the counter. */
  flyCoin(from: Point, value: number): void;
  addCoin(amount: number): void;
  SetGameStatus(status: GameStatus): void;
}
