/*
 * Builds a fixed set of sprites and number texts that a caller moves and then draws, once per
 * frame. Instances come from `open`, because a constructor could not await the renderer's `init`.
 * `move` only changes the scene, and `draw` renders it, so the two can be timed apart or together.
 */
import { BitmapFont, BitmapText, Container, Sprite, Texture, WebGLRenderer } from 'pixi.js';
import { DESIGN } from '@/engine';
import { discardPixels } from './canvas';

/** The baseline: sprites and bitmap texts in plain PixiJS, all moving and all on screen. */
export class PlainScene {
  private readonly root = new Container();
  private readonly numbers: BitmapText[];
  private round = 0;
  private written = 0;

  private constructor(
    private readonly renderer: WebGLRenderer,
    sprites: number,
    numbers: number,
  ) {
    const style = { fontFamily: 'digits', fontSize: 33 };
    BitmapFont.install({ name: 'digits', style: { ...style, fill: '#fff' }, chars: '0123456789' });
    for (let i = 0; i < sprites; i++) {
      this.root.addChild(new Sprite({ texture: Texture.WHITE, anchor: 0.5, width: 40, height: 40 }));
    }
    this.numbers = Array.from({ length: numbers }, (_, i) => new BitmapText({ text: 1000 + i, style }));
    this.root.addChild(...this.numbers);
  }

  static async open(sprites: number, numbers: number): Promise<PlainScene> {
    const renderer = new WebGLRenderer();
    await renderer.init({ canvas: document.createElement('canvas'), ...DESIGN });
    // Must follow `init`, so that `getContext` returns the context the renderer already uses.
    discardPixels(renderer.canvas);
    return new PlainScene(renderer, sprites, numbers);
  }

  /** The counterpart of a game update: moves everything and rewrites `changed` numbers. */
  move(changed: number): void {
    const round = ++this.round;
    this.root.children.forEach((one, i) => {
      // The position depends only on index and round: child 10 in round 5 gets x 377 + 15 = 392
      // and y 913 + 10 = 923, before wrapping at the design size.
      one.position.set((i * 37.7 + round * 3) % DESIGN.width, (i * 91.3 + round * 2) % DESIGN.height);
      one.angle = (i * 7 + round) % 360;
    });
    for (let i = 0; i < changed; i++) {
      // `written` carries on between calls, so the changes go round all texts. With 400 of them,
      // the 400th write puts 1400 into index 0. Values stay within 1000 to 9999, always four
      // digits.
      this.numbers[++this.written % this.numbers.length].text = 1000 + (this.written % 9000);
    }
  }

  draw(): void {
    this.renderer.render(this.root);
  }
}
