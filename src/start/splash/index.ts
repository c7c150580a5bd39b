/*
 * The splash screen. The build puts this script into `index.html` itself, in a form that any browser with modules
 * understands: it must also work where the game's other scripts are missing or can't run. It may import nothing else.
 */
import { messageOf, type Message } from './messages';
import { release } from './release';

type Problem = Exclude<Message, 'slow' | 'retry'>;

/** Loading takes this long on a slow connection. */
const SLOW_MS = 30_000;
const FADE_MS = 250;

/** The game has neither started nor failed yet. */
let isPending = true;

function show(state: 'slow' | 'failed' | 'hopeless', message: Message): void {
  if (document.readyState === 'loading') {
    addEventListener('DOMContentLoaded', () => show(state, message));
    return;
  }
  const screen = document.querySelector('#splash');
  // The game may have started after all.
  if (!screen) return;
  const text = screen.querySelector('p')!;
  const button = screen.querySelector('button')!;
  screen.className = state;
  text.textContent = messageOf(message);
  button.textContent = messageOf('retry');
  button.onclick = async () => {
    // Without a state and a text, the screen shows that the page is loading.
    screen.className = text.textContent = '';
    if (!(await release.reload())) show(state, message);
  };
}

const splash = {
  hide(): void {
    isPending = false;
    // In a browser that is too old, the game may still start, but it doesn't work.
    const screen = document.querySelector('#splash:not(.hopeless)');
    if (!screen) return;
    screen.classList.add('gone');
    setTimeout(() => screen.remove(), FADE_MS);
  },

  fail(problem: Problem = 'network', canRetry = problem !== 'browser'): void {
    if (!isPending) return;
    isPending = false;
    show(canRetry ? 'failed' : 'hopeless', problem);
  },

  /**
   * Call when files are missing or damaged: the reason may be a new release or the browser's cache, so the page is reloaded
   * once before the player is asked.
   */
  async recover(): Promise<void> {
    if (!isPending) return;
    isPending = false;
    if (release.hasJustReloaded || !(await release.reload())) show('failed', 'network');
  },
};

/** A script whose request hangs is never reported. */
async function watchScripts(): Promise<void> {
  if (!isPending) return;
  show('slow', 'slow');
  if (release.isScriptMissing() && (await release.isScriptStuck(performance.now()))) void splash.recover();
  else setTimeout(watchScripts, SLOW_MS);
}

// Capture phase: the error event of a file that fails to load doesn't bubble.
addEventListener(
  'error',
  ({ target, filename, error }) => {
    // Scripts of browser extensions fail too.
    const source = target instanceof HTMLScriptElement ? target.src : filename;
    if (!release.scripts().includes(source)) return;
    // A damaged script doesn't parse either. After a reload all scripts are whole, but the server's own may be damaged.
    if (error instanceof SyntaxError && release.hasJustReloaded) splash.fail('browser', true);
    else void splash.recover();
  },
  true,
);
setTimeout(watchScripts, SLOW_MS);
// The newest function that the game calls. The newest syntax raises a SyntaxError.
if (!('toSorted' in Array.prototype)) splash.fail('browser');

Object.assign(window, { splash, release });

declare global {
  const splash: PageSplash;
  const release: PageRelease;
}
type PageSplash = typeof splash;
type PageRelease = typeof release;
