/*
 * Picks the native bridge for the running system and wraps it in a static-call function, whose
 * closure keeps the bridge object for later calls.
 */
import { log, warn } from '../core/Console';
import type { StaticCall } from '../core/SysApi';
import type { TirnRuntime } from './runtime';

const ANDROID_BRIDGE = 'com.common.game.tirn.TirnGameHelper';
const IOS_BRIDGE = 'TirnGameHelper';

/** Creates the runtime's bridge object and returns the static-call function that goes through it. */
export function createTirnBridge(runtime?: TirnRuntime): StaticCall {
  log(runtime?.os, 'bridge');
  if (runtime?.os === 'iOS') {
    const bridge = runtime.createClass(IOS_BRIDGE);
    // There is no signature here, so everything after the method name is a parameter; the Android
    // variant takes its third argument as the signature.
    return (className, methodName, ...params) =>
      bridge.call('invokeStaticMethod:method:params:', className, methodName, params);
  }
  if (runtime?.os === 'Android') {
    const bridge = runtime.createClass(ANDROID_BRIDGE);
    return (className, methodName, signature, ...params) =>
      bridge.call('invokeStaticMethod', className, methodName, signature, params);
  }
  // Also reached without a runtime. The returned function then only logs the method's name.
  warn('Tirn no support bridge platform');
  warn('Tirn no support callNativeStaticMethod');
  return (_className, methodName) => log('no support empty', methodName);
}
