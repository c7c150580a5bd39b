import { Graphics, GraphicsContext } from 'pixi.js';
import { Mask } from '../mask';
import { Size } from '../size';
import { draws } from './drawers';

/** Large enough for the ellipse to be tessellated smoothly. */
const SIDE = 1000;
const SHAPES = {
  rect: new GraphicsContext().rect(0, 0, SIDE, SIDE).fill(0xffffff),
  ellipse: new GraphicsContext().circle(SIDE / 2, SIDE / 2, SIDE / 2).fill(0xffffff),
};

/** The shapes are built once and scaled, because a mask may change its size in every update. */
draws(Mask, {
  create: () => new Graphics(SHAPES.rect),
  update(mask, display: Graphics) {
    display.context = SHAPES[mask.shape];
    const size = mask.getComponent(Size);
    const width = size?.width ?? 0;
    const height = size?.height ?? 0;
    display.scale.set(width / SIDE, height / SIDE);
    display.position.set(-width * (size?.anchorX ?? 0), -height * (1 - (size?.anchorY ?? 0)));
  },
  cuts(mask) {
    if (!mask.inverted) return 'outside';
    const size = mask.getComponent(Size);
    return size?.width && size.height ? 'inside' : null;
  },
});
