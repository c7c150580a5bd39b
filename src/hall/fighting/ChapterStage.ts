import { SkeletonData, stopTweens } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { fetchImages } from '@/core/Downloads';
import { inTime } from '@/core/inTime';
import type { ResKeeper } from '@/core/ResKeeper';
import { AudioMgr } from '@/ui/AudioMgr';
import { UITools } from '@/ui/UITools';
import { playOnce } from '../effects';
import { idleAfter, lockTint } from '../looks';
import { chapterRow, isChapterUnlocked, lastViewableChapter } from './chapters';
import type { Module_Fighting_UIBindings } from './Module_Fighting_UIBindings';

const ROAR_SHAKE = { x: 6, y: 4 };
/** Seconds between two of the nurse's shadow punches. */
const PUNCH_INTERVAL = 4;
/** The boss's entrance waits this long for its images; after that they appear when they arrive. */
const IMAGE_TIMEOUT_MS = 500;

/** The boss of the shown chapter and the nurse in front of it. */
export class ChapterStage {
  /** True while another screen lies over the hall, which mutes the boss. */
  isCovered = false;

  private chapter = 1;
  /** By skeleton name. A failed load is forgotten, so that the next showing tries again. */
  private readonly chongZiSpineMap = new Map<string, Promise<SkeletonData | null>>();

  constructor(
    private readonly ui: Module_Fighting_UIBindings,
    private readonly keeper: ResKeeper,
  ) {
    const { chongziSpine: boss, playerSpine: nurse } = ui;
    idleAfter(boss, 'chu');
    idleAfter(nurse, 'gongji');
    boss.onEvent = (_event, animation) => this.roar(animation === 'chu');
    nurse.schedule(() => nurse.setAnimation('gongji', false), PUNCH_INTERVAL, Infinity, 0);
  }

  /** Plays the entrance of a chapter's boss. The boss of a locked chapter is grey and faces no nurse. */
  show(chapter: number): void {
    const { ui } = this;
    const isUnlocked = isChapterUnlocked(chapter);
    this.chapter = chapter;
    ui.suoNode.active = ui.eyeShadow.active = !isUnlocked;
    ui.shengboSpine.node.active = ui.chongziSpine.node.active = false;
    ui.chongziSpine.color = lockTint(isUnlocked);
    ui.player_animation.node.active = isUnlocked;
    if (isUnlocked) ui.player_animation.play();
    void this.LoadChongZiSpine(chapter);
  }

  stopShaking(): void {
    stopTweens(this.ui.sceneNode);
    this.ui.sceneNode.setPosition(0, 0);
  }

  private async LoadChongZiSpine(chapter: number): Promise<void> {
    const data = await this.LoadOneSpine(chapter);
    if (!data || !this.keeper.isValid || chapter !== this.chapter) return;
    const boss = this.ui.chongziSpine;
    boss.data = data;
    boss.node.active = true;
    boss.setAnimation('chu', false);
    this.PreLoadChongZiSpine();
  }

  /** Loads the neighbours, so that a slide finds its boss ready. */
  private PreLoadChongZiSpine(): void {
    if (this.chapter > 1) void this.LoadOneSpine(this.chapter - 1);
    if (this.chapter < lastViewableChapter()) void this.LoadOneSpine(this.chapter + 1);
  }

  private LoadOneSpine(chapter: number): Promise<SkeletonData | null> {
    const name = chapterRow(chapter).bossSpineName;
    const load = async () => {
      const data = await this.keeper._loadRes(BundleNames.Home, `ani/hallBossAni/${name}`, SkeletonData);
      if (data) await inTime(fetchImages(data), IMAGE_TIMEOUT_MS, false);
      else this.chongZiSpineMap.delete(name);
      return data;
    };
    if (!this.chongZiSpineMap.has(name)) this.chongZiSpineMap.set(name, load());
    return this.chongZiSpineMap.get(name)!;
  }

  /** The idle loop roars every few seconds, so only the entrance is loud and shakes the scene. */
  private roar(isEntrance: boolean): void {
    if (!isChapterUnlocked(this.chapter)) return;
    playOnce(this.ui.shengboSpine, 'hou');
    if (!isEntrance || this.isCovered) return;
    this.stopShaking();
    UITools.shake(this.ui.sceneNode, ROAR_SHAKE);
    AudioMgr.playEffect('Boss_anger');
  }
}
