import { extensions, FilterPipe, FilterSystem, WebGLRenderer } from 'pixi.js';
import { changes } from '../changes';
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
import { openTextures } from './textures';
import { Walk } from './walk';

// Soft masks are drawn by a filter.
extensions.add(FilterPipe, FilterSystem);

/** What is seen before the first scene. */
const MINT = 0x2fb5b0;

/** The canvas and what PixiJS needs to draw the scene on it. */
export class Stage {
  private readonly walk: Walk;

  private constructor(private readonly renderer: WebGLRenderer) {
    this.walk = new Walk(renderer);
    this.walk.enableRenderGroup();
    openTextures(renderer);
    renderer.canvas.addEventListener('webglcontextrestored', () => (changes.any = true));
  }

  static async open(canvas: HTMLCanvasElement): Promise<Stage> {
    const renderer = new WebGLRenderer();
    const { width, height, scale } = view;
    // On fine screens no edge needs smoothing.
    const antialias = devicePixelRatio < 2;
    await renderer.init({
      ...{ canvas, width, height, resolution: scale, antialias, backgroundColor: MINT },
      // Its own events and helpers for screen readers are of no use here.
      skipExtensionImports: true,
    });
    return new Stage(renderer);
  }

  /** Fits the canvas to the view, with so many device pixels to a page pixel. */
  fit(ratio: number): void {
    this.renderer.resize(view.width, view.height, view.scale * ratio);
    changes.any = true;
  }

  /** Draws the scene, unless the last picture still holds. */
  draw(): void {
    if (!changes.any || this.renderer.context.isLost) return;
    changes.any = false;
    this.walk.renderGroup.structureDidChange = true;
    this.renderer.render(this.walk);
  }
}

/** For a page that drives itself: opens the canvas and answers what draws the scene once. */
export async function openStage(canvas: HTMLCanvasElement): Promise<() => void> {
  const stage = await Stage.open(canvas);
  return () => stage.draw();
}
