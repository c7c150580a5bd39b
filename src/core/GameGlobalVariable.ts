import { ClipData } from '@/engine';
import { BundleNames } from './BundleNames';
import { GameControlConfig, GMControlData, type ConstName } from './Const_Common';
import { ResLoader } from './ResLoader';

/** The state of the running game that rooms share. Nothing of it is saved. */
export class GameGlobalVariable {
  static readonly config = new GameControlConfig();
  static readonly gmControlData = new GMControlData();
  /** Stands before the name of every local record. */
  static playerSaveId = '';
  /** A battle is on the screen. */
  static isGameTime = false;

  private static readonly animationClips = new Map<string, ClipData | null>();

  /** A shared movement. The first request only begins to load it. */
  static GetAnimationClip(name: ConstName): ClipData | null {
    const clip = GameGlobalVariable.animationClips.get(name);
    if (clip !== undefined) return clip;
    void ResLoader.loadRes(BundleNames.Animation, name, ClipData).then((loaded) =>
      GameGlobalVariable.animationClips.set(name, loaded),
    );
    return null;
  }
}
