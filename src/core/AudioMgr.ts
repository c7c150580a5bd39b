import { SingletonMgr } from './SingletonMgr';

/** Music and effects. */
class Audio extends SingletonMgr {
  playEffect(_path: string): void {}
}

export const AudioMgr = Audio.getInstance();
