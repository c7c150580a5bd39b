import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { chromium, type Browser, type Page } from 'playwright-core';
import { createServer } from 'vite';
import type { Site } from './builtSite';

/** Browser settings for a page. */
export interface PageOptions {
  /** Called before navigation, for example to observe or block requests. */
  prepare?: (page: Page) => Promise<unknown>;
  width?: number;
  height?: number;
  /** Device pixels per page pixel. */
  ratio?: number;
  userAgent?: string;
  /** Has a touchscreen. */
  touch?: boolean;
  /** CPU throttling factor; 6 approximates a mid-range phone. */
  slowdown?: number;
  /** Runs in the page before its scripts, for example to remove an optional browser API. */
  before?: () => void;
}

export interface OpenPage {
  readonly page: Page;
  /** Uncaught errors and console errors, updated live. */
  readonly errors: readonly string[];
}

/** Generous, because a busy machine without a GPU is slow. */
export const PAGE_TIMEOUT_MS = 120_000;

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome', 'msedge'];
const EXTENSIONS = process.platform === 'win32' ? ['.exe'] : [''];

/** The first of these programs on PATH; null when there is none. */
export function findOnPath(names: readonly string[]): string | null {
  const folders = (process.env.PATH ?? '').split(delimiter).filter(Boolean);
  const files = names.flatMap((name) =>
    folders.flatMap((folder) => EXTENSIONS.map((end) => join(folder, name + end))),
  );
  return files.find((file) => existsSync(file)) ?? null;
}

/** The browser named by BROWSER_PATH, or the first one found on PATH; null when there is none. */
export const findBrowser = (): string | null => process.env.BROWSER_PATH || findOnPath(NAMES);

/** Serves the sources with Vite's development server. */
async function devServer(): Promise<Site> {
  const server = await createServer({
    logLevel: 'warn',
    server: { host: '127.0.0.1', port: 0, hmr: false, watch: null },
  });
  await server.listen();
  return { address: server.resolvedUrls!.local[0], close: () => server.close() };
}

/** One server and one browser, shared by any number of pages. */
export class BrowserHost {
  private constructor(
    private readonly site: Site,
    private readonly browser: Browser,
  ) {}

  /** `flags` are extra command-line arguments for the browser. */
  static async start(
    open: () => Promise<Site> = devServer,
    flags: readonly string[] = [],
  ): Promise<BrowserHost> {
    const executablePath = findBrowser();
    if (!executablePath) throw new Error('No Chromium, Chrome or Edge on PATH. BROWSER_PATH can name one.');
    const site = await open();
    try {
      const browser = await chromium.launch({
        executablePath,
        // Software rendering gives the same image on every machine.
        args: [
          '--use-gl=angle',
          '--use-angle=swiftshader',
          '--enable-unsafe-swiftshader',
          '--disable-background-networking',
          ...flags,
        ],
      });
      return new BrowserHost(site, browser);
    } catch (error) {
      await site.close();
      throw error;
    }
  }

  get address(): string {
    return this.site.address;
  }

  /** `path` is relative to the project: '' is the game, 'tools/shots/page.html' another page. A full address works too. */
  async open(path = '', options: PageOptions = {}): Promise<OpenPage> {
    const { width = 750, height = 1334, ratio = 1, touch = false, slowdown = 1, before } = options;
    const page = await this.browser.newPage({
      viewport: { width, height },
      deviceScaleFactor: ratio,
      hasTouch: touch,
      userAgent: options.userAgent,
    });
    page.context().setDefaultTimeout(PAGE_TIMEOUT_MS);
    await options.prepare?.(page);
    const errors: string[] = [];
    page.on('pageerror', (error) => errors.push(String(error)));
    page.on('console', (line) => {
      if (line.type() === 'error') errors.push(line.text());
    });
    if (slowdown > 1) {
      const devtools = await page.context().newCDPSession(page);
      await devtools.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
    }
    if (before) await page.addInitScript(before);
    await page.goto(new URL(path, this.site.address).href);
    return { page, errors };
  }

  async close(): Promise<void> {
    await this.browser.close();
    await this.site.close();
  }
}

/** Opens one page for `work`, and always closes the browser and server afterwards. */
export async function withPage<T>(
  path: string,
  options: PageOptions,
  work: (opened: OpenPage) => Promise<T>,
): Promise<T> {
  const host = await BrowserHost.start();
  try {
    return await work(await host.open(path, options));
  } finally {
    await host.close();
  }
}
