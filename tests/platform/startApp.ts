/* Starts the whole game in a scripted native app. */
import { MemoryDisk } from '@/engine/storage';
import { PropId } from '@/core/Const_Common';
import { injectHost, type HostScript } from '../lib-sdk/scriptedHost';
import { isolateGlobals } from '../lib-sdk/sdk';
import { install } from '../start/game';

/** Starts the game on this disk and plays until its first screen is open. */
export async function startApp(script: Partial<HostScript> = {}, disk = new MemoryDisk()) {
  const lines = isolateGlobals();
  // The script is spread last, so a test can replace the Android default.
  const host = injectHost({ os: 'Android', ...script });
  const game = await install(disk);
  game.LogMgr.quiet = false;
  game.setPlatform(game.hostProfile());
  const time = await import('../time');
  await game.start();
  // The pattern is anchored, so only the first name in the list of screens counts, and the entry
  // screen must also be gone before the start is over.
  const seconds = await time.until(
    () => /^UI_(Game|Hall)/.test(String(game.screens())) && !game.screens().includes('UI_Entry'),
  );
  return {
    ...game,
    ...(await import('@/shop/PlayerShopMgr')),
    ...(await import('@/platform/ADMgr')),
    host,
    lines,
    seconds,
    diamonds: () => game.PlayerDataMgr.GetPropById(PropId.钻石),
    called: (method: string) => host.calls.filter(([name]) => name === method),
    // Answers a purchase as the store would. Without a code it is 1, the answer after which the
    // tests expect the goods.
    pay: (orderId: string, code = 1) => host.reply('onPayResultCallback', { code, orderId }),
  };
}

export type App = Awaited<ReturnType<typeof startApp>>;

/**
 * Takes a snapshot: later writes to one disk do not reach the other, so several starts can begin
 * from one state.
 */
export function copyOf(disk: MemoryDisk): MemoryDisk {
  const copy = new MemoryDisk();
  for (let i = 0; i < disk.length; i++) copy.setItem(disk.key(i)!, disk.getItem(disk.key(i)!)!);
  return copy;
}
