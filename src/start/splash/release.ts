import { SCRIPT_END } from './scriptEnd';

/** A server that sends no data for this long doesn't respond. */
const SILENCE_MS = 8000;
/** Unless the connection is slow, the page itself arrives within this time. */
const SLOW_PAGE_MS = 1000;
/** If no file has arrived for this long, all requests hang. On a slow connection, several large files take almost as long. */
const HANG_MS = 60_000;
/** A page that has just reloaded itself doesn't do so again, in case that doesn't help. The player can. */
const RELOAD_INTERVAL_MS = 600_000;
/** More than the game ever requests. By default browsers list 250. */
const MAX_LISTED_FILES = 5000;
/** A Wi-Fi network's login page can take the place of any file. Only the game's own page has this title. */
const TITLE = '<title>Vessiron</title>';
/** The game's own scripts have relative addresses, unlike those of browser extensions. */
const ENTRY = 'script[type=module][src]:not([src*="://"])';
/** A page that broke off before this tag would look like another release. */
const ENTRY_TAG = /<script type="module"[^>]+src="[^"]+"/;

const PAGE = location.href.replace(/#.*/, '');

performance.setResourceTimingBufferSize(MAX_LISTED_FILES);

/**
 * Whether `reload` has marked the page's history entry, which outlasts the reload even where storage is blocked. The mark is
 * an array around the entry's own state, which `src/back.ts` needs.
 */
const isMarked = (): boolean => Array.isArray(history.state);

/** Whether the page was opened by `reload` and not by the player. */
const hasReloadedItself = isMarked();
if (hasReloadedItself) history.replaceState(history.state[0], '');

/** Scripts of which the browser's cache holds a whole copy. */
const whole = new Set<string>();
let refetching: Promise<boolean> | null = null;

/**
 * Resolves to the files that have arrived whole, by address. Those that fail are requested again one by one: if the
 * connection breaks again and again, a large file only arrives when it has the line to itself from one break to the next.
 * Gives up when a file has failed three times, or the server has fallen silent.
 */
function download(
  urls: readonly string[],
  cache: RequestCache,
  isWhole: (text: string) => boolean,
): Promise<ReadonlyMap<string, string>> {
  const files = new Map<string, string>();
  const controller = new AbortController();
  return new Promise((resolve) => {
    let silence = 0;
    const listen = () => {
      clearTimeout(silence);
      silence = window.setTimeout(() => {
        controller.abort();
        resolve(files);
      }, SILENCE_MS);
    };
    const read = async (url: string) => {
      // "only-if-cached" requires "same-origin", which fails in the sandboxed frames of some game portals.
      const mode = cache === 'only-if-cached' ? 'same-origin' : 'cors';
      const { ok, body } = await fetch(url, { cache, mode, signal: controller.signal });
      listen();
      if (!ok || !body) return;
      const reader = body.getReader();
      const decoder = new TextDecoder();
      let text = '';
      for (let part = await reader.read(); !part.done; part = await reader.read()) {
        listen();
        text += decoder.decode(part.value, { stream: true });
      }
      // Some browsers don't report that the connection broke.
      if (isWhole(text)) files.set(url, text);
    };
    const arrives = async (url: string): Promise<boolean> => {
      await read(url).catch(() => {});
      return files.has(url);
    };
    const readAll = async () => {
      await Promise.all(urls.map(arrives));
      for (const url of urls) if (!files.has(url) && !(await arrives(url)) && !(await arrives(url))) return;
    };
    listen();
    void readAll().then(() => {
      clearTimeout(silence);
      resolve(files);
    });
  });
}

/** The page as the server has it now, or null. */
async function currentPage(): Promise<string | null> {
  const files = await download([PAGE], 'reload', (text) => text.includes(TITLE) && ENTRY_TAG.test(text));
  return files.get(PAGE) ?? null;
}

/** The entry script's name changes with every release. */
const isOfThisRelease = (page: string): boolean =>
  page.includes(document.querySelector(ENTRY)!.getAttribute('src')!);

/** The addresses of all scripts that the page has requested: each import preloads its scripts through links. */
const scripts = (): string[] =>
  Array.from(
    document.querySelectorAll<HTMLScriptElement & HTMLLinkElement>(`${ENTRY}, link[rel=modulepreload]`),
    ({ src, href }) => src || href,
  );

/** The requests that have ended, without those of `download`: the game itself fetches neither pages nor scripts. */
const endedRequests = (): PerformanceResourceTiming[] =>
  (performance.getEntriesByType('resource') as PerformanceResourceTiming[]).filter(
    ({ name, initiatorType }) => initiatorType !== 'fetch' || (name !== PAGE && !name.endsWith('.js')),
  );

/** The scripts that haven't arrived. A failed request may have been followed by one that hangs. */
function missingScripts(): string[] {
  const arrived = new Set(
    endedRequests()
      // Some browsers don't list the status.
      .filter(({ responseStatus }) => !(responseStatus === 0 || responseStatus >= 400))
      .map(({ name }) => name),
  );
  return scripts().filter((url) => !arrived.has(url));
}

/** Measured by the browser, because a busy processor delays the page's own scripts. */
const isLineSlow = (): boolean =>
  performance
    .getEntriesByName(PAGE, 'resource')
    .slice(-1)
    .every(({ duration }) => duration > SLOW_PAGE_MS);

const millisecondsSinceArrival = (): number =>
  performance.now() - Math.max(0, ...endedRequests().map(({ responseEnd }) => responseEnd));

/** Downloads these scripts, unless the cache is known to hold whole copies. Resolves to those that it still lacks. */
async function complete(urls: readonly string[], cache: RequestCache): Promise<readonly string[]> {
  const isLacking = (url: string) => !whole.has(url);
  const arrived = await download(urls.filter(isLacking), cache, (text) => text.endsWith(SCRIPT_END));
  arrived.forEach((_, url) => whole.add(url));
  return urls.filter(isLacking);
}

async function refetch(): Promise<boolean> {
  const lacking = await complete(scripts(), 'only-if-cached');
  return (await complete(lacking, 'reload')).length === 0;
}

/**
 * Keeps the page's files in step with the server's release. Browsers keep wrong responses too, some for a year, and never
 * load a script again in the same page if it was damaged. Both are mended in one way: scripts of which the cache has no
 * whole copy are downloaded past it, and the page is reloaded.
 */
export const release = {
  scripts,

  /** Replaces missing and damaged scripts in the browser's cache. Resolves to whether it now has them all. */
  refetchScripts: (): Promise<boolean> =>
    (refetching ??= refetch().then((isComplete) => {
      refetching = null;
      return isComplete;
    })),

  isScriptMissing: (): boolean => missingScripts().length > 0,

  /**
   * Whether a script for which the page has waited that many milliseconds will never arrive, because its request hangs. The
   * browser reports neither that nor a script's progress. So unless the connection is slow, this downloads a second copy,
   * which arrives first only if the request hangs.
   */
  async isScriptStuck(waited: number): Promise<boolean> {
    const before = missingScripts();
    const page = await currentPage();
    const isLineBusy = page === null || isLineSlow();
    if (isLineBusy && Math.min(waited, millisecondsSinceArrival()) < HANG_MS) return false;
    if (page !== null) await complete(before, 'reload');
    // The hanging requests may have taken all connections that the browser opens to one server.
    else stop();
    const missing = missingScripts();
    return before.every((url) => missing.includes(url));
  },

  /** Whether the server has another release than this page. */
  async isReplaced(): Promise<boolean> {
    const page = await currentPage();
    return page !== null && !isOfThisRelease(page);
  },

  get hasJustReloaded(): boolean {
    return hasReloadedItself && performance.now() < RELOAD_INTERVAL_MS;
  },

  /**
   * Reloads the page with the server's current files. Resolves to false if the server is unreachable: the player would
   * end up on the browser's error page. `isSafe` is called when the files have arrived, and can still prevent the reload.
   */
  async reload(isSafe = () => true): Promise<boolean> {
    const page = await currentPage();
    if (page === null) return false;
    // While scripts are missing, the connection may have been lost again.
    if (isOfThisRelease(page) && !(await release.refetchScripts()) && (await currentPage()) === null)
      return false;
    if (!isSafe()) return false;
    if (!isMarked()) history.replaceState([history.state], '');
    location.reload();
    return true;
  },
};
