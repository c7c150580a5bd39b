/*
 * The splash screen. The build puts this script into `index.html` itself, in a form that any browser with modules
 * understands: it must also work where the game's other scripts are missing or can't run. It may import nothing else.
 */
import { messageOf, type Message } from './messages';
import { release } from './release';

type Problem = Exclude<Message, 'slow' | 'retry'>;

/** Loading takes this long on a slow connection. No data can be missed: the browser reports a script that fails. */
const SLOW_MS = 30_000;
const FADE_MS = 250;

/** The game has neither started nor failed yet. */
let isPending = true;

function show(state: 'slow' | 'failed' | 'hopeless', message: Message): void {
  if (document.readyState === 'loading') {
    addEventListener('DOMContentLoaded', () => show(state, message));
    return;
  }
  const screen = document.querySelector('#splash')!;
  const text = screen.querySelector('p')!;
  const button = screen.querySelector('button')!;
  screen.className = state;
  text.textContent = messageOf(message);
  button.textContent = messageOf('retry');
  button.onclick = async () => {
    // Without a state and a text, the screen shows that the page is loading.
    screen.className = text.textContent = '';
    // The game may have started after all.
    if (!(await release.reload()) && screen.isConnected) show(state, message);
  };
}

const splash = {
  hide(): void {
    isPending = false;
    const screen = document.querySelector('#splash')!;
    screen.classList.add('gone');
    setTimeout(() => screen.remove(), FADE_MS);
  },

  fail(problem: Problem = 'network'): void {
    if (!isPending) return;
    isPending = false;
    show(problem === 'browser' ? 'hopeless' : 'failed', problem);
  },
};

/** A new release may have replaced the file, so the page is reloaded once before the player is asked. */
async function onFileLost(): Promise<void> {
  if (isPending && (release.hasJustReloaded || !(await release.reload()))) splash.fail();
}

// Capture phase: the error event of a file that fails to load doesn't bubble.
addEventListener(
  'error',
  (event) => {
    const { target } = event;
    if (event instanceof ErrorEvent) splash.fail(event.error instanceof SyntaxError ? 'browser' : 'network');
    else if (target instanceof HTMLLinkElement && target.rel !== 'stylesheet')
      release.addLostScript(target.href);
    else if (target instanceof HTMLScriptElement || target instanceof HTMLLinkElement) void onFileLost();
  },
  true,
);
addEventListener('unhandledrejection', () => splash.fail());
setTimeout(() => isPending && show('slow', 'slow'), SLOW_MS);
// The newest function that the game calls. The newest syntax raises a SyntaxError.
if (!('toSorted' in Array.prototype)) splash.fail('browser');

Object.assign(window, { splash, release });

declare global {
  const splash: PageSplash;
  const release: PageRelease;
}
type PageSplash = typeof splash;
type PageRelease = typeof release;
