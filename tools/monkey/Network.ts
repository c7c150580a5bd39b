import { readFileSync } from 'node:fs';
import bundles from 'virtual:bundles';
import {
  addBundles,
  clock,
  fileHost,
  http,
  HttpResponse,
  nextUpdate,
  output,
  type BundleParts,
} from '@/engine';
import { reportMissingPages, useScreen } from '@/engine/screen';
import { below, oneIn } from './chance';
import type { Tally } from './Tally';

export type Quality = 'good' | 'slow' | 'flaky' | 'offline';

/** The engine reads "file:" addresses directly. With this prefix it requests them instead. */
const SERVER = 'https://game.test/';
const LONGEST_DELAY_MS = 2000;
/** The longest that the game pauses before it repeats a failed request. */
const RETRY_PAUSE_MS = 3000;

/** Serves everything that a page downloads: code, data files, atlas pages and sounds. All of it takes game time. */
export class Network {
  quality: Quality = 'good';
  /** The number of requests that have been sent, that are under way, and that have failed. */
  sent = 0;
  pending = 0;
  failed = 0;

  private lastFailure = -Infinity;
  private readonly cached = new Set<string>();
  /** A browser doesn't request a module again after its import has failed. */
  private readonly failedImports = new Set<string>();
  private imports: Promise<unknown>[] = [];

  constructor(private readonly events: Tally) {
    const sources = Object.entries(bundles).map(([file, load]) => [file, () => this.import(file, load)]);
    addBundles(Object.fromEntries(sources));
    http.transport = async () => new HttpResponse(0);
    fileHost.download = async (url) => {
      if (!(await this.download(url))) throw new Error(`Failed to load the file ${url}`);
      return new Uint8Array(readFileSync(new URL(url.slice(SERVER.length))));
    };
    useScreen({ preloadPage: ({ url }) => this.download(url) });
    output.speaker.fetch = async ({ url }) => {
      if (!(await this.download(url))) throw new Error(`Failed to load the sound ${url}`);
    };
  }

  /** Whether the failed modules could be downloaded now. The page needs a reload all the same. */
  canRefetchScripts(): Promise<boolean> {
    return this.download(`scripts-${this.sent}`);
  }

  /** Whether the game may be waiting for a download, or to repeat one. */
  get isAwaited(): boolean {
    const sinceFailure = clock.monotonic() - this.lastFailure;
    return this.pending > 0 || this.quality === 'offline' || sinceFailure <= RETRY_PAUSE_MS;
  }

  /** Modules load in real time. Await this before every update, so that the same seed gives the same visit. */
  async idle(): Promise<void> {
    if (this.imports.length > 0) await Promise.all(this.imports.splice(0));
  }

  /** Acts as the renderer does when it draws an image whose atlas page fails to download. */
  loseAtlasPage(): void {
    reportMissingPages([{ url: `page-${this.sent}`, scale: 1 }]);
  }

  private async import(file: string, load: () => Promise<BundleParts>): Promise<BundleParts> {
    const loading = load();
    this.imports.push(loading);
    if (this.failedImports.has(file) || !(await this.download(file))) {
      this.failedImports.add(file);
      this.lastFailure = clock.monotonic();
      throw new Error(`Failed to load the module ${file}`);
    }
    const parts = await loading;
    const files = Object.entries(parts.files).map(([name, address]) => [name, SERVER + address]);
    return { ...parts, files: Object.fromEntries(files) };
  }

  private async download(url: string): Promise<boolean> {
    if (this.cached.has(url)) return true;
    this.sent++;
    this.pending++;
    // A quick response also arrives while the page is hidden.
    await (this.quality === 'good' || oneIn(2) ? nextUpdate() : clock.delay(below(LONGEST_DELAY_MS)));
    this.pending--;
    const fails = this.quality === 'offline' || (this.quality === 'flaky' && oneIn(4));
    if (fails) {
      this.failed++;
      this.lastFailure = clock.monotonic();
      this.events.add('failed request');
    } else this.cached.add(url);
    return !fails;
  }
}
