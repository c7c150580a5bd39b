import { DESIGN, point, Size, view, type Node } from '@/engine';
import { GuideCtrl } from '@/ui/guide/GuideCtrl';

/** The height of the tutorial's speech bubble on a screen of the design size. */
const BUBBLE_Y = -250;

/** Shows a tutorial step on a control of the hall. The tap runs `onTap` and never reaches the control. */
export function pointAt(control: Node, onTap: () => void, text?: string, bubbleY = BUBBLE_Y): void {
  void GuideCtrl.ShowGuide(() => {
    const { x, y, width, height } = control.getComponent(Size)!.worldBounds;
    return {
      control,
      wPos: point(x + width / 2, y + height / 2),
      size: { width, height },
      callBack: onTap,
      sayStr: text,
      sayNodePos: point(0, bubbleY - (view.height - DESIGN.height) / 2),
    };
  });
}
