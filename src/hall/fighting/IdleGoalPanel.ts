import { Animation, Component, Label, Node, ProgressBar, Sprite, stopTweens, tween } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { getI18NText, getI18NText2 } from '@/core/LocalizationManager';
import { withParts } from '@/ui/withParts';
import { idleGoal } from './idleBoxes';

/** The pictures of a row of "guajibox": its big box closed and opened, its small box, and the frame behind that. */
export const idleBoxPicture = (kind: 'da' | 'kai' | 'xiao' | 'qizhi', rowId: number): string =>
  `${BundleNames.Home}/res/boxInfo/showPic/${kind}_${rowId}`;

const UNREACHED_TINT = '#AAAAAA';
const FILL_SECONDS = 0.5;
const FLIGHT_SECONDS = 0.25;
const FLIGHT_GAP = 0.1;

/** The idle-box screen's progress towards the next box of a better colour. */
export class IdleGoalPanel extends withParts(Component, {
  nextProgressBar: ProgressBar,
  pointLabel: Label,
  nextLevelLabel: Label,
  rewardBoxStatusLabel: Label,
  nextQiZiSprite: Sprite,
  nextBoxSprite: Sprite,
  boxLightNode: Node,
  /** The badge at the bar's start, and the parent of the badges that fly to it from the big box. */
  huizhangNode: Node,
  HuiZhangFather: Node,
}) {
  show(animate: boolean): void {
    const { nextProgressBar, nextQiZiSprite, nextBoxSprite } = this;
    const { row, points, isReached } = idleGoal();
    const progress = Math.min(1, points / row.voxjifen);
    stopTweens(nextProgressBar);
    if (animate) tween(nextProgressBar).to(FILL_SECONDS, { progress }).start();
    else nextProgressBar.progress = progress;
    this.pointLabel.string = `${points}/${row.voxjifen}`;
    this.rewardBoxStatusLabel.string = isReached ? '可领取' : '暂未激活';
    this.nextLevelLabel.say(() => {
      const status = isReached
        ? getI18NText('可领取')
        : getI18NText2('还差{1}积分领取', [row.voxjifen - points]);
      return `${status} · ${getI18NText(row.name)}`;
    });
    nextQiZiSprite.path = idleBoxPicture('qizhi', row.id);
    nextBoxSprite.path = idleBoxPicture('xiao', row.id);
    nextQiZiSprite.color = nextBoxSprite.color = isReached ? '#FFFFFF' : UNREACHED_TINT;
    this.boxLightNode.active = nextBoxSprite.node.children[0].active = isReached;
    const wiggle = nextBoxSprite.getComponent(Animation)!;
    if (isReached) wiggle.play();
    else wiggle.stop();
    nextBoxSprite.node.angle = 0;
  }

  /** Flies one badge for each point, as far as there are badges. */
  AddPoint(points: number): void {
    const { x, y } = this.HuiZhangFather.convertFrom(this.huizhangNode);
    this.HuiZhangFather.children.slice(0, points).forEach((badge, i) => {
      stopTweens(badge);
      tween(badge)
        .delay(FLIGHT_GAP * i)
        .set({ x: 0, y: 0, active: true })
        .to(FLIGHT_SECONDS, { x, y }, { easing: 'quadIn' })
        .set({ active: false })
        .start();
    });
  }
}
