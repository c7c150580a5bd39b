/*
 * Starts Firefox, opens a BiDi session at the address it printed, and binds a page to its first
 * browsing context. `errors` stays live: the listener keeps adding to it after the return. From
 * then on the caller owns `close`.
 */
import type { OpenPage } from '../browser';
import { BiDiSession } from './BiDiSession';
import { firefoxPage } from './firefoxPage';
import { launchFirefox } from './launch';

interface LogEntry {
  readonly level: string;
  readonly text: string;
}

/** Opens a page in a Firefox of its own. `close` ends both. */
export async function openInFirefox(
  url: string,
  viewport: { width: number; height: number },
): Promise<OpenPage & { close(): Promise<void> }> {
  const { address, close } = await launchFirefox();
  try {
    const session = await BiDiSession.open(address);
    const errors: string[] = [];
    // Listening starts before navigation, so that errors logged during loading are collected too.
    await session.listen<LogEntry>('log.entryAdded', ({ level, text }) => {
      if (level === 'error') errors.push(text);
    });
    const { contexts } = await session.send<{ contexts: { context: string }[] }>('browsingContext.getTree');
    const [{ context }] = contexts;
    await session.send('browsingContext.setViewport', { context, viewport });
    await session.send('browsingContext.navigate', { context, url, wait: 'complete' });
    return { page: firefoxPage(session, context), errors, close };
  } catch (error) {
    // The caller gets no `close` when this throws, so Firefox and its profile would be left
    // behind.
    await close();
    throw error;
  }
}
