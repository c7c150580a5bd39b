/* Mirrors the console to other receivers. For debugging on a device without a console; the game never starts it. */
import { http } from '@/engine';
import { SnapshotArray } from '../base/SnapshotArray';
import { UUID } from '../base/UUID';

const CONSOLE_METHODS = ['log', 'debug', 'info', 'warn', 'error'] as const;

export type PosterFunc = (level: (typeof CONSOLE_METHODS)[number], args: unknown[]) => void;

const posters = new SnapshotArray<PosterFunc>();
const instanceId = UUID.randomUUID().toString();
let consoleWrapped = false;

/** A poster's failure can't be logged: that would call the poster again. */
const ignoreFailure = () => {};

function wrapConsole(): void {
  consoleWrapped = true;
  for (const level of CONSOLE_METHODS) {
    const print = console[level].bind(console);
    console[level] = (...args: unknown[]) => {
      for (const poster of posters.snapshot()) {
        try {
          poster(level, args);
        } catch {
          ignoreFailure();
        }
      }
      print(...args);
    };
  }
}

export const LogPoster = {
  addPosterFunc(poster: PosterFunc): void {
    posters.add(poster);
    if (!consoleWrapped) wrapConsole();
  },

  removePosterFunc(poster: PosterFunc): void {
    posters.remove(poster);
  },

  /** Identifies this run of the game in posted lines. */
  instanceUUID: (): string => instanceId,

  /** A poster that sends each line to `url` once, without waiting for a response. */
  newLogPosterFuncForUrl(url: string): PosterFunc {
    return (level, datas) => {
      if (!url) return;
      const body = JSON.stringify({ instanceUUID: instanceId, level, datas });
      http.send({ url, method: 'POST', body }).catch(ignoreFailure);
    };
  },
};
