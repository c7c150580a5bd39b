import { Button, Label, Node, point, RichText, Size, stopTweens, tween, view, type Point } from '@/engine';
import { getI18NText } from '@/core/LocalizationManager';
import { ResKeeper } from '@/core/ResKeeper';
import { AudioMgr } from '@/ui/AudioMgr';
import { TipMgr } from '../TipMgr';
import { withParts } from '../withParts';
import { GuideShou } from './GuideShou';

interface Extent {
  readonly width: number;
  readonly height: number;
}

/** The hole's world position and size. Without a hole, a tap anywhere performs the step. */
type Hole = { wPos: Point; size: Extent } | { wPos?: Point; size?: undefined };

export type GuideStep = Hole & {
  /** What the step points at. The step ends once this disappears, for example because a battle begins. */
  control?: Node;
  /** Runs instead of the control's own handler, after the overlay has hidden itself. */
  callBack?: (() => void) | null;
  /** The overlay stays, and every further tap runs the callback again. */
  alwaysShow?: boolean;
  /** The bubble's text, plain or with markup. Without either, there is no bubble. */
  sayStr?: string;
  sayRichStr?: string;
  /** Relative to the centre of the screen. */
  sayNodePos?: Point;
  /** Shows the hint "tap anywhere to continue". */
  showTipNode?: boolean;
  /** Shows the hole and the bubble without animation. */
  noMaskTween?: boolean;
  /** No finger and nothing to tap: touches in the hole go to the screen below. */
  isHideBtn?: boolean;
  justHideHand?: boolean;
  /** A tap anywhere counts, although there is a hole. */
  btnIsMax?: boolean;
  /** Seconds for which taps are ignored after the step appears. */
  delayShowBtnTime?: number;
};

/** The hole's size before it closes in on its control. */
export const WIDE_OPEN: Extent = { width: 1000, height: 1700 };
const ANYWHERE: Extent = { width: 2000, height: 3000 };
const SET_UP_SECONDS = 0.5;
/** How far the hand reaches from its tip, to the right and down. */
const HAND = { x: 130, y: 150 };
/** How far inside the control's edge the finger touches it, so that the hand covers neither caption nor price. */
const EDGE = 10;

const framing = ({ width, height }: Extent): Extent => ({ width: width + 43, height: height + 40 });

/** Guide texts are marked up for a dark ground. On the cream bubble they need no outline and a dark highlight. */
const forPaper = (markup: string): string =>
  markup.replace(/<\/?outline[^>]*>/g, '').replace(/<color=[^>]*>/g, '<color=#17803A>');

function resize(node: Node, { width, height }: Extent): Size {
  const size = node.getComponent(Size)!;
  stopTweens(size);
  size.setSize(width, height);
  return size;
}

/** The overlay of the tutorial: a dark screen with a hole over one control, a finger in it, and a bubble. */
export class GuideMask extends withParts(ResKeeper, {
  /** The hole and its frame. */
  MaskNode: Node,
  maskKuangNode: Node,
  /** The dimmed area. */
  mengBanBtn: Button,
  /** Keeps touches in the hole from reaching the control, even before taps are accepted. */
  plugNode: Node,
  /** The tap target. */
  btnNode: Node,
  shouZhiNode: Node,
  sayNode: Node,
  sayLabel: Label,
  sayRichLabel: RichText,
  tipNode: Node,
  /** Swallows every touch while a step is being set up. */
  blockNode: Node,
}) {
  private step: GuideStep = {};
  private describe: () => GuideStep = () => ({});

  override onLoad(): void {
    this.btnNode.on('touchstart', () => AudioMgr.playEffect('Click'));
    this.btnNode.on('touchend', this.perform, this);
    this.mengBanBtn.node.on('click', this.onClick, this);
  }

  override update(): void {
    const { control } = this.step;
    if (control && !control.activeInTree) this.node.active = false;
  }

  /** `describe` is called again whenever the size of the screen changes, since most controls move then. */
  show(describe: () => GuideStep): void {
    this.describe = describe;
    this.StartSet(describe());
  }

  override onResize(): void {
    this.StartSet({ ...this.describe(), noMaskTween: true });
  }

  /** Cancels everything from the previous step. */
  StartSet(step: GuideStep): void {
    this.step = step;
    this.unscheduleAll();
    this.blockNode.active = true;
    this.plugNode.active = !step.isHideBtn;
    // Hiding the button also cancels a touch that began during the previous step.
    this.btnNode.active = false;
    this.shouZhiNode.active = false;
    this.tipNode.active = Boolean(step.showTipNode);
    this.maskKuangNode.active = Boolean(step.size);
    this.say(step);
    if (step.size) this.cutHole(step.wPos, step.size);
    else {
      this.MaskNode.setPosition(0, 0);
      resize(this.MaskNode, { width: 0, height: 0 });
      this.scheduleOnce(this.ready, SET_UP_SECONDS);
    }
  }

  SetStr(text: string): void {
    this.sayLabel.string = text;
  }

  onClick(): void {
    TipMgr.showToast('请先跟随手指指引操作');
  }

  private say({ sayStr, sayRichStr, sayNodePos, noMaskTween }: GuideStep): void {
    const { sayNode } = this;
    sayNode.active = sayStr !== undefined || sayRichStr !== undefined;
    this.sayLabel.string = sayStr ?? '';
    this.sayRichLabel.say(() => (sayRichStr ? forPaper(getI18NText(sayRichStr, false)) : ''));
    sayNode.position = sayNodePos ?? point();
    stopTweens(sayNode);
    const grows = sayNodePos && !noMaskTween;
    sayNode.scale = grows ? 0 : 1;
    if (grows) tween(sayNode).to(SET_UP_SECONDS, { scale: 1 }).start();
  }

  private cutHole(at: Point, size: Extent): void {
    this.MaskNode.worldPosition = this.maskKuangNode.worldPosition = at;
    const { noMaskTween } = this.step;
    const from = noMaskTween ? size : WIDE_OPEN;
    const hole = resize(this.MaskNode, from);
    const frame = resize(this.maskKuangNode, framing(from));
    if (noMaskTween) return this.ready();
    // `size` may be a `Size` component, so take only its dimensions.
    const { width, height } = size;
    tween(frame, this).to(SET_UP_SECONDS, framing(size)).start();
    tween(hole, this).to(SET_UP_SECONDS, { width, height }).call(this.ready).start();
  }

  private readonly ready = (): void => {
    const { size, isHideBtn, justHideHand, btnIsMax, delayShowBtnTime = 0 } = this.step;
    this.blockNode.active = false;
    if (isHideBtn || (justHideHand && !size)) return;
    if (size && !justHideHand) this.pointAtHole();
    this.btnNode.position = this.MaskNode.position;
    resize(this.btnNode, size && !btnIsMax ? this.MaskNode.getComponent(Size)! : ANYWHERE);
    if (delayShowBtnTime > 0) this.scheduleOnce(() => (this.btnNode.active = true), delayShowBtnTime);
    else this.btnNode.active = true;
  };

  /** The hand comes from the lower right; near the right or lower edge of the screen, from the other side. */
  private pointAtHole(): void {
    const { shouZhiNode, MaskNode } = this;
    const { x, y } = MaskNode.worldPosition;
    const reach = MaskNode.getComponent(Size)!.height / 2 - EDGE;
    const isFromAbove = y - reach < HAND.y;
    shouZhiNode.worldPosition = point(x, isFromAbove ? y + reach : y - reach);
    shouZhiNode.setScale(x + HAND.x > view.width ? -1 : 1, isFromAbove ? -1 : 1);
    shouZhiNode.active = true;
    shouZhiNode.getComponent(GuideShou)!.StartSet();
  }

  private perform(): void {
    const { alwaysShow, callBack } = this.step;
    if (!alwaysShow) this.node.active = false;
    callBack?.();
  }
}
