import { GameControlConfig } from './Const_Common';

/** The state of the running game that rooms share. Nothing of it is saved. */
export class GameGlobalVariable {
  static readonly config = new GameControlConfig();
  /** Stands before the name of every local record. */
  static playerSaveId = '';
  /** A battle is on the screen. */
  static isGameTime = false;
}
