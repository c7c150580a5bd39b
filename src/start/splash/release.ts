const RESPONSE_TIMEOUT_MS = 8000;
/** A page that has just reloaded itself doesn't do so again, in case that doesn't help. */
const RELOAD_INTERVAL_MS = 60_000;
const RELOADED_AT = 'reloadedAt';

/**
 * The addresses of scripts that failed to load. `import()` doesn't report them, but the preload link of each one does.
 * Firefox remembers them as failed for the life of the page, WebKit until they are fetched past its cache.
 */
const lostScripts = new Set<string>();

/** Resolves to the file's text, or to null if the server doesn't respond or doesn't have it. */
async function fetchAnew(url: string): Promise<string | null> {
  const silence = new Promise<null>((resolve) => setTimeout(() => resolve(null), RESPONSE_TIMEOUT_MS));
  try {
    const response = await Promise.race([fetch(url, { cache: 'reload' }), silence]);
    return response?.ok ? await response.text() : null;
  } catch {
    return null;
  }
}

/** Keeps the page's files in step with the server's release. */
export const release = {
  addLostScript: (url: string): void => void lostScripts.add(url),

  /** Downloads the lost scripts again. Resolves to true if there were any, and the server has them all. */
  async refetchScripts(): Promise<boolean> {
    const scripts = await Promise.all(Array.from(lostScripts, fetchAnew));
    return scripts.length > 0 && !scripts.includes(null);
  },

  /** Whether the server has another release than this page. Its entry script's name changes with every release. */
  async isReplaced(): Promise<boolean> {
    const entry = document.querySelector('script[type=module][src]')!.getAttribute('src')!;
    const page = await fetchAnew(location.href);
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
    if ((await fetchAnew(location.href)) === null) return false;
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
