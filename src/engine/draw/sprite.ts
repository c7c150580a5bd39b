import { Sprite as Quad, Texture } from 'pixi.js';
import { Size } from '../size';
import { Sprite } from '../sprite';
import { draws } from './drawers';

draws(Sprite, {
  create: () => new Quad(Texture.WHITE),
  update(sprite, display) {
    const quad = display as Quad;
    const size = sprite.getComponent(Size);
    if (size) {
      quad.anchor.set(size.anchorX, 1 - size.anchorY);
      quad.setSize(size.width, size.height);
    }
    quad.tint = sprite.color.hex;
    quad.visible = sprite.enabled;
  },
});
