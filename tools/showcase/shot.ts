import { runUntil } from '../shot/screens';
import type { Shot } from '../shot/shot';
import { openShowcase, type Visit } from './open';

/** A screenshot scene for the showcase page. */
export const showcaseShot =
  (visit: Omit<Visit, 'lang'>): Shot =>
  async ({ lang, skip }) => {
    await runUntil(() => false, skip, openShowcase({ ...visit, lang }));
    await skip(0.5);
  };
