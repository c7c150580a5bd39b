import { log } from './Console';
import type { CallbackName } from './JSGameCallbackEnum';
import { decode } from './payload';
import { GameEvent } from './SdkEventEmitter';

function deliver(name: CallbackName, data?: unknown): void {
  // Payloads hold tokens, receipts and whole saves, so only the name is logged.
  log('native callToJSMethod:', name);
  GameEvent.emit(name, decode(data));
}

const entries = {
  _sdk_callToJSMethod: deliver,
  /** For hosts that store the payload in a global variable named after the callback. */
  _callToJSMethod: (name: CallbackName) => deliver(name, Reflect.get(globalThis, name)),
};

/** Publishes the two global functions through which the host calls back. */
export function installNativeEntries(): void {
  Object.assign(globalThis, entries);
  for (const name of Object.keys(entries)) log('listen =>', name);
}
