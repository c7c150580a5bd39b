/*
 * Measures what a new player downloads up to the first battle, once for each language, and holds
 * it against a byte budget. The files are traced back to the sources bundled into them, so a stray
 * import shows up by its path.
 */
import { afterAll, beforeAll, describe, expect, test } from 'vitest';
import { LANGUAGES } from '@/core/languages';
import type { BrowserHost } from '../../tools/browser';
import { FIRST_BATTLE_MAX_BYTES, firstVisit } from '../../tools/firstVisit';
import { chunkSources } from '../../tools/releaseSite';
import { hostSite } from './game';
import { cantBrowse } from './limits';
import { SITES } from './sites';

/** The only folders whose code the first battle may download. */
const START_FOLDERS = [
  /^src\/[^/]+$/,
  /^src\/(engine|core|ui|excel|save|platform|framework|battle|start)\//,
  /^bundles\/(resources|excel|animation|audio|common|game|kit|hk|en|ja|ko)\//,
];
/** Parts of those folders that only other profiles load. */
const OTHER_PROFILES =
  /^src\/(start\/(dev\/|profiles\/(?!index))|platform\/((app|mini-game|analytics|server)\/|SDKMgr)|framework\/)/;

/**
 * Sources outside src and bundles aren't judged. The exceptions win over the folders:
 * src/platform/app/ counts as outside although src/platform/ is allowed.
 */
const isOutsideStart = (source: string): boolean =>
  /^(src|bundles)\//.test(source) &&
  (OTHER_PROFILES.test(source) || !START_FOLDERS.some((folder) => folder.test(source)));

describe.skipIf(cantBrowse)("a new player's first battle", () => {
  let host: BrowserHost;

  beforeAll(async () => (host = await hostSite('game')));
  afterAll(() => host?.close());

  test.each(LANGUAGES)(
    'in %s stays within its budget, without code or data of the hall',
    async (language) => {
      const { bytes, files } = await firstVisit(host, SITES.game, language);
      expect(bytes, files.join('\n')).toBeLessThanOrEqual(FIRST_BATTLE_MAX_BYTES);

      const chunks = chunkSources(SITES.game);
      const sources = files.flatMap((file) => chunks[file] ?? []);
      // Shows that the tracing works, as an empty list would pass the next check.
      expect(sources).toContain('src/battle/ui/UI_Game.ts');
      expect(sources.filter(isOutsideStart)).toEqual([]);

      const data = files.flatMap(
        (file) => /\/([\w-]+\.texts|[\w-]*tables?)-[\w-]{8}\.json$/.exec(file)?.[1] ?? [],
      );
      // Only the battle's texts in the player's own language may arrive, next to the tables.
      expect(data.toSorted()).toEqual([`${language}-battle.texts`, 'tables'].toSorted());
    },
  );
});
