/*
 * Forwards console output to the iOS host as lines of text. `init` swaps the global console for an
 * instance of the class, but only on iOS with the host API available; elsewhere the console stays
 * as it was. The logging functions meet in `print`, which joins the formatted arguments and passes
 * them through `LogD` to the native call. If formatting or the call fails, the message goes to the
 * console that was there before.
 */
import { clock } from '@/engine';
import { ApiUtil } from '../api/ApiUtil';
import { rawStaticCall, Sys } from '../core/engine';
import { IOS_SDKCLASS, type StaticCall } from '../core/SysApi';

/**
 * The values index `LEVEL_WORDS`, so both lists must keep the same order: `Assert` is 4 and prints
 * as "ASSERT".
 */
export enum AppConsoleLevel {
  Log,
  Info,
  Warn,
  Error,
  Assert,
  Group,
  Time,
  Count,
}

const LEVEL_WORDS = ['DEBUG', 'INFO', 'WARN', 'ERROR', 'ASSERT', 'GROUP', 'TIME', 'COUNT'];

/**
 * Taken when the module loads, before `init` swaps the global, so that messages about failures
 * here don't come back to `print`.
 */
const oldConsole = console;
const ignore = () => {};

function format(value: unknown): string {
  // An error's JSON form is "{}".
  const isText = typeof value === 'string' || typeof value === 'function' || value instanceof Error;
  // `JSON.stringify` throws on a cyclic object; `print` catches that and hands the raw arguments
  // to the old console.
  return isText ? String(value) : JSON.stringify(value);
}

/** Replaces the global console in the iOS app, whose web view has no log of its own. */
export class AppConsole {
  static isInit = false;

  private readonly msgDic = new Map<string, number>();
  private readonly timeDic = new Map<string, number>();

  static init(): void {
    if (Sys.getOS() !== Sys.OS_IOS || !ApiUtil.isSupport())
      return oldConsole.log('AppConsole 不拦截 console');
    oldConsole.log('AppConsole iOS 支持 远程层打印 拦截 console');
    Object.assign(globalThis, { console: new AppConsole() });
    AppConsole.isInit = true;
  }

  /** Bypasses the SDK's call wrapper, whose own log lines would be forwarded without end. */
  static readonly callStaticMethod: StaticCall = (className, methodName, ...args) => {
    // A throwing call ends here, so the `catch` in `print` is left with formatting errors.
    try {
      return rawStaticCall(className, methodName, ...args);
    } catch {
      return oldConsole.warn('callStaticMethod error', className, methodName, args);
    }
  };

  print(level: AppConsoleLevel, ...args: unknown[]): void {
    const word = LEVEL_WORDS[level] ?? LEVEL_WORDS[AppConsoleLevel.Log];
    try {
      // For example, `warn('a', { b: 1 })` is sent as `WARN: JS: a {"b":1}`.
      this.LogD(`${word}: JS:`, args.map((value) => ` ${format(value)}`).join(''));
    } catch (error) {
      oldConsole.warn(`OldConsole ${word} error`, format(error));
      oldConsole.log(...args);
    }
  }

  LogD(prefix: string, text: string): void {
    AppConsole.callStaticMethod(IOS_SDKCLASS, 'LogEngineInfo:', prefix + text);
  }

  // Fields rather than methods: console functions are often called without their receiver.
  readonly log = this.printer(AppConsoleLevel.Log);
  /**
   * An alias copies a field that is already set, so `log` has to be initialised before it; the
   * same goes for `group` and `dir` below.
   */
  readonly debug = this.log;
  readonly info = this.printer(AppConsoleLevel.Info);
  readonly warn = this.printer(AppConsoleLevel.Warn);
  readonly error = this.printer(AppConsoleLevel.Error);
  readonly group = this.printer(AppConsoleLevel.Group);
  readonly groupCollapsed = this.group;
  readonly groupEnd = (): void => this.group('groupEnd');
  readonly dir = (value: unknown): void => this.log(value);
  readonly table = this.dir;
  readonly trace = (...args: unknown[]): void => this.log(new Error().stack, ...args);

  readonly assert = (condition: unknown, ...args: unknown[]): void => {
    if (!condition) this.print(AppConsoleLevel.Assert, ...args);
  };

  readonly count = (label = 'default'): void => {
    const count = (this.msgDic.get(label) ?? 0) + 1;
    this.msgDic.set(label, count);
    this.print(AppConsoleLevel.Count, count);
  };

  readonly countReset = (label = 'default'): void => void this.msgDic.delete(label);

  readonly time = (label = 'default'): void => {
    this.timeDic.set(label, clock.now());
    this.print(AppConsoleLevel.Time, label);
  };

  readonly timeLog = (label = 'default', ...rest: unknown[]): void => {
    // A label without a start time starts now: its first call reports about 0 and later ones
    // measure from there.
    const start = this.timeDic.get(label) ?? clock.now();
    this.timeDic.set(label, start);
    this.print(AppConsoleLevel.Time, label, clock.now() - start, ...rest);
  };

  readonly timeEnd = (label = 'default'): void => this.timeLog(label);
  readonly timeStamp = (label = 'default'): void => this.log(label, clock.now());

  /**
   * These exist so that calls to them do nothing instead of failing on a missing function.
   */
  readonly clear = ignore;
  readonly dirxml = ignore;
  readonly profile = ignore;
  readonly profileEnd = ignore;
  readonly profileEndts = ignore;

  private printer(level: AppConsoleLevel): (...args: unknown[]) => void {
    return (...args) => this.print(level, ...args);
  }
}
