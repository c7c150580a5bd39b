import { Animation, Sprite } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { composed, getI18NText, getI18NText2 } from '@/core/LocalizationManager';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { greyOut } from '@/ui/greyOut';
import { qualityInk } from '@/ui/tones';
import { hasReadyBox, nearestReadyBox } from './chapterBoxes';
import { difficultyRefusal, entryRefusal } from './chapterEntry';
import {
  chapterRow,
  isChapterUnlocked,
  lastViewableChapter,
  pickedDifficulty,
  recommendedPower,
} from './chapters';
import { ALL_DIFFICULTIES, DIFFICULTIES } from './difficulties';
import type { Module_Fighting_UIBindings } from './Module_Fighting_UIBindings';
import { canSweep, nextSweepPayment, sweepRefusal, sweepsLeft } from './sweep';

/** Where the start button stands when the sweep button is beside it. */
const START_BESIDE_SWEEP = 150;

/** The labels and buttons that describe the shown chapter at its picked difficulty. */
export class ChapterPanel {
  constructor(private readonly ui: Module_Fighting_UIBindings) {}

  show(chapter: number): void {
    const { ui } = this;
    const { levelname, needtili } = chapterRow(chapter);
    const waitsForDifficulty = difficultyRefusal(chapter);
    const lockText = isChapterUnlocked(chapter)
      ? waitsForDifficulty
      : composed('通关关卡{1}后解锁', [chapter - 1]);
    ui.chapterLabel.say(() => `${getI18NText2('第{1}章', [chapter])}   ${getI18NText(levelname)}`);
    ui.needPowerLabel.string = String(recommendedPower(chapter, pickedDifficulty(chapter)));
    ui.powerLabel1.string = ui.powerLabel2.string = `x${needtili}`;
    ui.unlockLabel.say(lockText ?? '');
    ui.lockNote.active = lockText !== null;
    // The note of a locked chapter takes the nurse's place; that of a locked difficulty the start button's.
    ui.lockNote.y = (waitsForDifficulty ? ui.startNode : ui.nursePlace).y;
    ui.startBtn.node.active = waitsForDifficulty === null;
    ui.startNode.getComponent(Animation)!.enabled = lockText === null;
    ui.leftBtn.node.active = chapter > 1;
    ui.rightBtn.node.active = chapter < lastViewableChapter();
    this.ShowNanDu(chapter);
    this.showOffers(chapter);
    this.CheckArrow(chapter);
  }

  /** What depends on the stamina, the equipped weapons and today's sweeps. */
  showOffers(chapter: number): void {
    const canStart = entryRefusal(chapter) === null && PlayerDataMgr.power >= chapterRow(chapter).needtili;
    greyOut(this.ui.startBtn, !canStart);
    this.showSweep(chapter);
  }

  private showSweep(chapter: number): void {
    const { ui } = this;
    const isOffered = canSweep(chapter, pickedDifficulty(chapter)) && !difficultyRefusal(chapter);
    ui.saoDangBtn.node.active = isOffered;
    ui.startNode.x = isOffered ? START_BESIDE_SWEEP : 0;
    if (!isOffered) return;
    ui.saoDangTiLi.active = nextSweepPayment() === 'stamina';
    ui.saoDangVideo.active = !ui.saoDangTiLi.active;
    greyOut(ui.saoDangBtn, sweepRefusal(chapter) !== null);
    ui.saoDangCountLabel.say(composed('今日剩{1}次', [sweepsLeft()]));
  }

  private ShowNanDu(chapter: number): void {
    const { nanDuBtn, nanDuLabel, nanDuSprite } = this.ui;
    const difficulty = pickedDifficulty(chapter);
    nanDuLabel.string = DIFFICULTIES[difficulty].name;
    nanDuLabel.outline = qualityInk(DIFFICULTIES[difficulty].quality);
    nanDuSprite.path = `${BundleNames.Home}/res/fighting/kulou_${difficulty + 1}`;
    nanDuBtn.getComponent(Sprite)!.path = `${BundleNames.Home}/res/fighting/nanDuBtn_${difficulty + 1}`;
  }

  /** Marks the ways to boxes that are ready elsewhere. */
  private CheckArrow(chapter: number): void {
    const { leftBoxBtn, rightBoxBtn, nanDuRedPoint } = this.ui;
    leftBoxBtn.node.active = nearestReadyBox(chapter, -1) !== null;
    rightBoxBtn.node.active = nearestReadyBox(chapter, 1) !== null;
    nanDuRedPoint.active = ALL_DIFFICULTIES.some(
      (difficulty) => difficulty !== pickedDifficulty(chapter) && hasReadyBox(chapter, difficulty),
    );
  }
}
