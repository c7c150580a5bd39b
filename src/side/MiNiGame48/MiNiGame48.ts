import { Node, physics, Skeleton, type Words } from '@/engine';
import { Excel, type Row } from '@/excel';
import { dragSideways } from '@/side/MiNiGameCommon/dragSideways';
import { EffectLayer } from '@/side/MiNiGameCommon/EffectLayer';
import { MiNiGameRoot } from '@/side/MiNiGameCommon/MiNiGameRoot';
import { withParts } from '@/ui/withParts';
import { Game48Banner } from './Game48Banner';
import { createIceColumn } from './Game48Ice';
import { Game48Squad } from './Game48Squad';
import { Game48Waves } from './Game48Waves';
import { MiNiGame48KaiMu } from './MiNiGame48KaiMu';
import { MiNiGameMgr48 } from './MiNiGameMgr48';

/** The column `path` of "zhiboweikongbc" says what a row describes. */
const ROW_KINDS = { openingGates: 1, iceBlock: 2, wave: 3 } as const;

const LAST_LOOK_SECONDS = 1;

const rowsOf = (kind: keyof typeof ROW_KINDS) =>
  [...Excel.zhiboweikongbc_all.values()].filter(({ path }) => path === ROW_KINDS[kind]);

/** The bridge shooter: a squad shoots teams of germs, gates that change its stats, and ice blocks that hold props. */
export class MiNiGame48 extends withParts(MiNiGameRoot, {
  /** Monster teams. */
  hostNode: Node,
  /** Gates. */
  buffNode: Node,
  IceNode: Node,
  /** Bullets and pellets. */
  bullectNode: Node,
  /** Sparks. */
  buffBombNode: Node,
  /** Critical-hit numbers. */
  hitNode: Node,
  /** Flying props, shattered ice and the deaths of roles. */
  effectNode: Node,
  targetNode: Game48Squad,
  waves: Game48Waves,
  opening: MiNiGame48KaiMu,
  tipsNode: Game48Banner,
  /** The dragon. */
  holyNode: Node,
  /** The bell. */
  lingdang: Skeleton,
}) {
  readonly mgr = MiNiGameMgr48;
  playerData!: Row<'zhiboweikongkz'>;
  sparks!: EffectLayer;
  hitNumbers!: EffectLayer;
  effects!: EffectLayer;

  protected override readonly music = 'bgm2';

  get squad(): Game48Squad {
    return this.targetNode;
  }

  override onLoad(): void {
    super.onLoad();
    Object.assign(physics, { fixedStep: 1 / 30, velocityIterations: 10, positionIterations: 8 });
  }

  /** The opening calls this when it ends, with the volley interval that its gates have given. */
  startFight(interval: number): void {
    this.squad.enter(interval);
    createIceColumn(rowsOf('iceBlock'));
    this.waves.begin(rowsOf('wave'));
    this.tipsNode.show('打碎冰块，获得强化！');
  }

  /** Leaves the field in sight for a moment, so that the player sees what has happened. */
  lose(cause: string): void {
    if (this.decide()) this.scheduleOnce(() => this.openResult(false, cause), LAST_LOOK_SECONDS);
  }

  /** The win test, run after every death. Gates that are still on the bridge don't count. */
  gameWin(): void {
    if (this.waves.isExhausted && this.hostNode.children.length === 0) this.finish(true);
  }

  /** Shows that a gate or a prop has been applied. */
  announce(text: Words): void {
    this.mgr.playCue('up');
    this.squad.showShengji();
    this.tipsNode.show(text);
  }

  protected override initData(): void {
    this.playerData = Excel.zhiboweikongkz(1)!;
    this.squad.initData(this.playerData);
    this.sparks = new EffectLayer(this.mgr, this.buffBombNode, 12);
    this.hitNumbers = new EffectLayer(this.mgr, this.hitNode, 6);
    this.effects = new EffectLayer(this.mgr, this.effectNode);
  }

  protected override startGame(): void {
    dragSideways(this.node, this.squad.node, { isLocked: () => this.mgr.IsGameOver });
    this.opening.begin(rowsOf('openingGates'));
  }
}
