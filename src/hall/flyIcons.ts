import { Node, Size, Sprite, tween, type Point } from '@/engine';
import { UIManager } from '@/ui/UIManager';
import { pulse } from './effects';

const ICON_COUNT = 6;
const ICON_SIZE = 62;
/** How far the icons scatter before they head for their target. */
const SCATTER = 70;

/** Bursts copies of `target` out of a point of the world and flies them to it. Each arrival makes it pulse. */
export function flyIcons(target: Sprite, from: Point): void {
  const layer = UIManager.getUITips();
  const start = layer.toLocal(from);
  const { x, y } = layer.toLocal(target.node.worldPosition);
  for (let i = 0; i < ICON_COUNT; i++) {
    const icon = layer.addChild(new Node('flyingIcon'));
    icon.addComponent(Size).setSize(ICON_SIZE, ICON_SIZE);
    icon.addComponent(Sprite).path = target.path;
    icon.setPosition(start.x, start.y);
    const angle = (2 * Math.PI * i) / ICON_COUNT;
    tween(icon)
      .by(0.18, { x: SCATTER * Math.cos(angle), y: SCATTER * Math.sin(angle) }, { easing: 'quadOut' })
      .delay(0.04 * i)
      .to(0.35, { x, y }, { easing: 'quadIn' })
      .call(() => {
        icon.destroy();
        if (target.isValid) pulse(target.node);
      })
      .start();
  }
}
