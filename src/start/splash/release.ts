/** A server that sends no data for this long doesn't respond. */
const SILENCE_MS = 8000;
/** If no file has arrived for this long, all requests hang. On a slow connection, several large files take almost as long. */
const HANG_MS = 60_000;
/** A page that has just reloaded itself doesn't do so again, in case that doesn't help. The player can. */
const RELOAD_INTERVAL_MS = 600_000;
const RELOADED = 'reloaded';
/** More than the game ever requests. By default browsers list 250. */
const MAX_LISTED_FILES = 5000;

performance.setResourceTimingBufferSize(MAX_LISTED_FILES);

/**
 * Whether the page was opened by `reload` and not by the player. The mark in the page's history entry outlasts the reload
 * even where storage is blocked.
 */
const hasReloadedItself = history.state === RELOADED;
if (hasReloadedItself) history.replaceState(null, '');

/** Files that this page has requested past the browser's cache, and the scripts among them that have arrived. */
const refetched = new Set<string>();
const fresh = new Set<string>();
let refetching: Promise<boolean> | null = null;

/** Requests files past the browser's cache. Resolves once all have arrived or failed, or the server has fallen silent. */
function fetchAnew(urls: readonly string[], onArrival: (url: string, text: string) => void): Promise<void> {
  const controller = new AbortController();
  return new Promise((resolve) => {
    let silence = 0;
    const listen = () => {
      clearTimeout(silence);
      silence = window.setTimeout(() => {
        controller.abort();
        resolve();
      }, SILENCE_MS);
    };
    const read = async (url: string) => {
      refetched.add(url);
      const { ok, headers, body } = await fetch(url, { cache: 'reload', signal: controller.signal });
      listen();
      // While a release is being copied, many hosts respond with a page to requests for a script.
      const isWrong = url.endsWith('.js') && !/javascript/.test(headers.get('content-type') ?? '');
      if (!ok || isWrong || !body) return;
      const reader = body.getReader();
      const decoder = new TextDecoder();
      let text = '';
      for (let part = await reader.read(); !part.done; part = await reader.read()) {
        listen();
        text += decoder.decode(part.value, { stream: true });
      }
      onArrival(url, text);
    };
    listen();
    void Promise.all(urls.map((url) => read(url).catch(() => {}))).then(() => {
      clearTimeout(silence);
      resolve();
    });
  });
}

/** The page as the server has it now, or null. */
async function currentPage(): Promise<string | null> {
  let page: string | null = null;
  await fetchAnew([location.href], (_, text) => (page = text));
  return page;
}

/** The entry script's name changes with every release. */
const isOfThisRelease = (page: string): boolean =>
  page.includes(document.querySelector('script[type=module][src]')!.getAttribute('src')!);

/** The addresses of all scripts that the page has requested: each import preloads its scripts through links. */
const scripts = (): string[] =>
  Array.from(
    document.querySelectorAll<HTMLScriptElement & HTMLLinkElement>(
      'script[type=module][src], link[rel=modulepreload]',
    ),
    ({ src, href }) => src || href,
  );

/** The files that have arrived or failed, without the copies of `fetchAnew`. */
const finishedFiles = (): PerformanceResourceTiming[] =>
  (performance.getEntriesByType('resource') as PerformanceResourceTiming[]).filter(
    ({ name, initiatorType }) => initiatorType !== 'fetch' || !refetched.has(name),
  );

/** The scripts that have neither arrived nor failed. */
function missingScripts(): string[] {
  const finished = new Set(finishedFiles().map(({ name }) => name));
  return scripts().filter((url) => !finished.has(url));
}

const isLineSilent = (): boolean =>
  performance.now() - Math.max(0, ...finishedFiles().map(({ responseEnd }) => responseEnd)) > HANG_MS;

/** Downloads scripts past the browser's cache. Resolves to whether the server has them all. */
async function refetch(urls: readonly string[]): Promise<boolean> {
  const stale = urls.filter((url) => !fresh.has(url));
  await fetchAnew(stale, (url) => fresh.add(url));
  return stale.every((url) => fresh.has(url));
}

/**
 * Keeps the page's files in step with the server's release. Browsers keep wrong responses too, some for a year, and never
 * load a script again in the same page if it was damaged. Both are mended in one way: all scripts are downloaded past the
 * cache, and the page is reloaded.
 */
export const release = {
  /** Downloads all scripts that the page has requested past the cache. Resolves to whether the server has them all. */
  refetchScripts: (): Promise<boolean> =>
    (refetching ??= refetch(scripts()).then((isComplete) => {
      refetching = null;
      return isComplete;
    })),

  /**
   * Whether a script will never arrive, because its request hangs. The browser reports neither that nor a script's
   * progress, so this downloads a second copy: on a slow connection, the first one is complete before.
   */
  async isScriptStuck(): Promise<boolean> {
    const before = missingScripts();
    // Other downloads may have taken all connections that the browser opens to one server.
    const isLineBusy = !(await refetch(before)) && (await currentPage()) === null;
    const missing = missingScripts();
    if (before.length === 0 || !before.every((url) => missing.includes(url))) return false;
    if (isLineBusy && !isLineSilent()) return false;
    if (isLineBusy) stop();
    return true;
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
   * end up on the browser's error page.
   */
  async reload(): Promise<boolean> {
    const page = await currentPage();
    if (page === null) return false;
    if (isOfThisRelease(page)) await release.refetchScripts();
    history.replaceState(RELOADED, '');
    location.reload();
    return true;
  },
};
