import { gpu } from '@/engine';
import { CCResBundleManager } from '@/core/CCResBundleManager';
import { LogMgr } from '@/core/LogMgr';
import { setResBundleManager } from '@/framework/base/resBundleManager';

let initialised = false;

/** Gives the client framework access to the engine's asset bundles. Later calls do nothing. */
export function orvantCCInit(): void {
  if (initialised) return;
  initialised = true;
  LogMgr.info(`maxTextureSize=${gpu.maxTextureSize}`);
  LogMgr.info(`maxTextureUnits=${gpu.maxTextureUnits}`);
  setResBundleManager(new CCResBundleManager());
}
