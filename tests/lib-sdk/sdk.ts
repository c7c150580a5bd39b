import { onTestFinished, vi } from 'vitest';
import type { NativeBridge } from '@/engine';

/** The globals that hosts and the SDK define. */
const GLOBALS = ['console', 'nativeBridge', 'mg', 'Tirn'];

/** Restores the hosts' globals after the test, and returns the lines that are logged meanwhile. */
export function isolateGlobals(): string[] {
  const lines: string[] = [];
  const record = (...words: unknown[]) => void lines.push(words.join(' '));
  for (const name of GLOBALS) vi.stubGlobal(name, undefined);
  vi.stubGlobal('console', { log: record, info: record, warn: record, error: record });
  onTestFinished(() => void vi.unstubAllGlobals());
  return lines;
}

interface Options {
  /** Return values by method name. */
  results?: Record<string, unknown>;
  bridge?: Partial<NativeBridge>;
  globals?: Record<string, unknown>;
}

/** Starts a fresh copy of the SDK on a host that accepts and records every call; without `os`, on no host. */
export async function loadSdk(os?: NativeBridge['os'], options: Options = {}) {
  vi.resetModules();
  const lines = isolateGlobals();
  const engine = await import('@/engine');
  engine.faults.sink = (message, error) => {
    throw new Error(message, { cause: error });
  };
  const results: Record<string, unknown> = {
    getPackageName: 'app',
    GetLocaleOnlyLanguage: 'en',
    ...options.results,
  };
  const calls: unknown[][] = [];
  const callStaticMethod = (_className: string, method: string, ...args: unknown[]) => {
    if (method === 'LogEngineInfo:') lines.push(String(args[0]));
    else calls.push([method, ...args]);
    return results[method];
  };
  if (os) vi.stubGlobal('nativeBridge', { os, callStaticMethod, ...options.bridge });
  for (const [name, value] of Object.entries(options.globals ?? {})) vi.stubGlobal(name, value);
  engine.setPlatform(engine.hostProfile());
  const { GameHelper } = await import('@/lib-sdk/core/GameHelper');
  GameHelper.init();
  const startCalls = calls.splice(0);

  return {
    GameHelper,
    engine,
    results,
    lines,
    startCalls,
    /** Returns the host calls since the last look. */
    calls: () => calls.splice(0),
    /** The same for Android, as method and arguments without the signature; `method` filters them. */
    called: (method = /./) =>
      calls
        .splice(0)
        .filter(([name]) => method.test(String(name)))
        .map(([name, , ...args]) => [name, ...args].join(' ')),
    reply: (name: string, payload?: unknown): void =>
      Reflect.get(globalThis, '_sdk_callToJSMethod')(name, payload),
  };
}

export type Sdk = Awaited<ReturnType<typeof loadSdk>>;
