/* The API that the SDK needs of Tirn, the second script engine it supports. This game never runs on it. */
import type { Point } from '@/engine';

export interface TirnStat {
  readonly isDirectory: boolean;
  readonly isFile: boolean;
  readonly size: number;
  readonly mtime: string;
}

/** The engine's native runtime on Android and iOS. */
export interface TirnRuntime {
  readonly os: string;
  readonly cachePath: string;
  createClass(name: string): { call(methodName: string, ...args: unknown[]): unknown };
  getNetworkType(): number;
  showAlertOnScriptError?(enabled: boolean): void;

  exists?(path: string): boolean;
  stat?(path: string): TirnStat;
  remove(path: string): boolean;
  readDirectory(path: string): string[];
  makeDirectory(path: string): boolean;
  readFile(path: string): Uint8Array | undefined;
  /** Takes a path relative to the app package. */
  readPackagedFile(path: string): Uint8Array | undefined;
  writeFile(path: string, content: string | Uint8Array): boolean;
  savePng(pixels: Uint8Array, width: number, height: number, path: string): boolean;
  saveJpeg(pixels: Uint8Array, width: number, height: number, path: string): boolean;
}

/** A display object, or a node of a 3D scene. The y axis points down. */
export interface TirnNode {
  readonly parent: TirnNode | null;
  readonly children?: readonly TirnNode[];
  readonly destroyed?: boolean;
  readonly visible?: boolean;
  readonly alpha?: number;
  readonly width?: number;
  readonly height?: number;
  readonly scaleX?: number;
  readonly scaleY?: number;
  readonly layer?: number;
  /** Only nodes of a 3D scene have one. */
  readonly scene3D?: { readonly cameras: readonly TirnNode[] };
  /** Only cameras have these two. */
  readonly cullingMask?: number;
  project?(node: TirnNode): Point;
  localToGlobal?(local: Point): Point;
  on(event: 'display' | 'undisplay', listener: () => void): void;
  /** The engine runs the script's hooks from then on, starting with `onAwake`. */
  addScript(script: TirnScript): void;
}

export interface TirnScript {
  onAwake(): void;
  /** Once a frame. */
  onUpdate(): void;
  onEnable(): void;
  onDisable(): void;
  onDestroy(): void;
}

export interface TirnStage extends Omit<TirnNode, 'on'> {
  readonly width: number;
  readonly height: number;
  readonly clientScaleX: number;
  readonly clientScaleY: number;
  readonly isVisibility: boolean;
  contains(node: TirnNode): boolean;
  on(event: 'visibilitychange', listener: () => void): void;
}

/** The engine's global object, `Tirn`. */
export interface TirnEngine {
  readonly browser: { readonly onAndroid: boolean; readonly onIOS: boolean };
  readonly stage: TirnStage;
  readonly localStorage: Storage;
  /** Missing in a browser. */
  readonly runtime?: TirnRuntime;
  alertGlobalError: boolean | ((enabled: boolean) => void);
}

export const findTirn = (): TirnEngine | undefined => (globalThis as { Tirn?: TirnEngine }).Tirn;
