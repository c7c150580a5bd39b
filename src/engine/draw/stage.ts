import { extensions, FilterPipe, FilterSystem, WebGLRenderer } from 'pixi.js';
import { changes } from '../changes';
import { gpu } from '../gpu';
import { view } from '../view';
import './digits';
import './graphics';
import './limits';
import './mask';
import './particles';
import './scratch';
import './shade';
import './skeleton';
import './sprite';
import './text';
import './trail';
import { textBudget } from './textBudget';
import { openTextures } from './textures';
import { Walk } from './walk';

// Soft masks are drawn by a filter.
extensions.add(FilterPipe, FilterSystem);

/** The background colour before the first scene. */
const MINT = 0x2fb5b0;

/** The canvas and the PixiJS renderer. */
export class Stage {
  private readonly walk: Walk;

  private constructor(private readonly renderer: WebGLRenderer) {
    this.walk = new Walk(renderer);
    this.walk.enableRenderGroup();
    openTextures(renderer);
    gpu.maxTextureSize = renderer.gl.getParameter(renderer.gl.MAX_TEXTURE_SIZE) as number;
    gpu.maxTextureUnits = renderer.limits.maxTextures;
    renderer.canvas.addEventListener('webglcontextrestored', () => (changes.any = true));
  }

  static async open(canvas: HTMLCanvasElement): Promise<Stage> {
    const renderer = new WebGLRenderer();
    const { width, height, scale } = view;
    // High-density screens need no antialiasing.
    const antialias = devicePixelRatio < 2;
    await renderer.init({
      ...{ canvas, width, height, resolution: scale, antialias, backgroundColor: MINT },
      // PixiJS's event and accessibility extensions aren't used.
      skipExtensionImports: true,
    });
    return new Stage(renderer);
  }

  /** Resizes the canvas to the view, at this pixel ratio. */
  fit(ratio: number): void {
    this.renderer.resize(view.width, view.height, view.scale * ratio);
    changes.any = true;
  }

  /** Draws the scene if it has changed since the last frame. */
  draw(): void {
    textBudget.beginFrame();
    if (!changes.any || this.renderer.context.isLost) return;
    changes.any = false;
    this.walk.renderGroup.structureDidChange = true;
    this.renderer.render(this.walk);
  }
}

/** For pages with their own loop: sets up the canvas and returns a function that draws one frame. */
export async function openStage(canvas: HTMLCanvasElement): Promise<() => void> {
  const stage = await Stage.open(canvas);
  return () => stage.draw();
}
