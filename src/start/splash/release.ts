const RESPONSE_TIMEOUT_MS = 8000;
/** A page that has just reloaded itself doesn't do so again, in case that doesn't help. */
const RELOAD_INTERVAL_MS = 60_000;
const RELOADED_AT = 'reloadedAt';

/**
 * The addresses of scripts that failed to load and haven't loaded since. `import()` doesn't report them, but the preload
 * link of each one does.
 */
const lostScripts = new Set<string>();

/** Resolves to null if there is no result in time. */
const inTime = <T>(work: Promise<T>): Promise<T | null> =>
  Promise.race([work, new Promise<null>((late) => setTimeout(() => late(null), RESPONSE_TIMEOUT_MS))]);

/** Resolves to the file's text, or to null if the server doesn't respond or doesn't have it. */
async function fetchAnew(url: string): Promise<string | null> {
  try {
    const response = await inTime(fetch(url, { cache: 'reload' }));
    return response?.ok ? await response.text() : null;
  } catch {
    return null;
  }
}

/** The page as the server has it now. A connection can also fall silent after the first bytes. */
const currentPage = (): Promise<string | null> => inTime(fetchAnew(location.href));

/**
 * Whether the browser takes a script that it can download now. Firefox remembers it as failed for the life of the page,
 * WebKit until it is fetched past its cache. The link doesn't run it.
 */
const loadsAgain = (url: string): Promise<boolean> =>
  new Promise((resolve) => {
    const link = document.createElement('link');
    link.rel = 'modulepreload';
    link.href = url;
    link.onload = () => {
      lostScripts.delete(url);
      resolve(true);
    };
    link.onerror = () => resolve(false);
    document.head.append(link);
  });

/** Keeps the page's files in step with the server's release. */
export const release = {
  addLostScript: (url: string): void => void lostScripts.add(url),

  /** Downloads the lost scripts again. Resolves to true if the browser refuses one of them until the page is reloaded. */
  async refetchScripts(): Promise<boolean> {
    const isRefused = async (url: string) =>
      (await fetchAnew(url)) !== null && (await inTime(loadsAgain(url))) === false;
    return (await Promise.all(Array.from(lostScripts, isRefused))).includes(true);
  },

  /** Whether the server has another release than this page. Its entry script's name changes with every release. */
  async isReplaced(): Promise<boolean> {
    const entry = document.querySelector('script[type=module][src]')!.getAttribute('src')!;
    const page = await currentPage();
    return page !== null && !page.includes(entry);
  },

  get hasJustReloaded(): boolean {
    try {
      // The device's clock may have been set back since.
      return Math.abs(Date.now() - Number(sessionStorage.getItem(RELOADED_AT))) < RELOAD_INTERVAL_MS;
    } catch {
      return true; // Storage is blocked, so a page that reloads itself again and again couldn't notice it.
    }
  },

  /**
   * Reloads the page with the server's current files. Resolves to false if the server is unreachable: the player would
   * end up on the browser's error page.
   */
  async reload(): Promise<boolean> {
    if ((await currentPage()) === null) return false;
    await release.refetchScripts();
    try {
      sessionStorage.setItem(RELOADED_AT, String(Date.now()));
    } catch {
      // Storage is blocked.
    }
    location.reload();
    return true;
  },
};
