/*
 * Provides one shared Audio object whose play calls have no effect.
 */
import { SingletonMgr } from './SingletonMgr';

/** Music and effects. */
class Audio extends SingletonMgr {
  playEffect(_path: string): void {}

  playMusic(_name: string, _loop: boolean): void {}
}

export const AudioMgr = Audio.getInstance();
