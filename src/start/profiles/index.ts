import { platform } from '@/engine';
import { LogMgr } from '@/core/LogMgr';

interface Profile {
  /** Connects the game to its host by filling the slots that the web release leaves empty. */
  install(): void;
}

function loadProfile(): Promise<Profile> | null {
  if (platform.isNative) return import('./app');
  if (platform.isMiniGame) return import('./miniGame');
  // The site for players is built without the developer profile.
  const hasDevProfile = import.meta.env.SSR || import.meta.env.MODE !== 'production';
  return hasDevProfile && platform.devTools ? import('../dev/developerProfile') : null;
}

/** Fetches and runs the installer for the current host. Resolves to false if that fails. */
export async function installProfile(): Promise<boolean> {
  try {
    (await loadProfile())?.install();
    return true;
  } catch (error) {
    LogMgr.error('The platform profile failed to install:', error);
    return false;
  }
}
