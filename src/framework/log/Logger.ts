/*
 * Filters log calls by level and passes the remaining ones to the logger's appenders. The public
 * methods funnel into one private method, which stamps a single record with the engine clock's
 * time and gives that same record to each appender in turn. A new logger is at OFF without
 * appenders, so it stays silent until `configure` runs; `Log` calls that on creation and again
 * when its options change.
 */
import { clock } from '@/engine';

export const LogLevel = { DEBUG: 0, INFO: 1, WARN: 2, ERROR: 3, OFF: 4 } as const;
export type LogLevel = (typeof LogLevel)[keyof typeof LogLevel];

/** Indexed by `LogLevel`. */
export const LOG_LEVEL_NAMES = Object.keys(LogLevel);

export interface LogRecord {
  readonly logName: string;
  readonly level: LogLevel;
  readonly content: readonly unknown[];
  readonly time: Date;
}

export interface Appender {
  append(record: LogRecord): void;
}

/** A named logger. Get one from `Log.getLogger`. */
export class Logger {
  private level: LogLevel = LogLevel.OFF;
  private appenders: readonly Appender[] = [];

  constructor(readonly name: string) {}

  configure(level: LogLevel, appenders: readonly Appender[]): void {
    this.level = level;
    this.appenders = appenders;
  }

  isDebugEnabled(): boolean {
    return this.level <= LogLevel.DEBUG;
  }

  isInfoEnabled(): boolean {
    return this.level <= LogLevel.INFO;
  }

  isWarnEnabled(): boolean {
    return this.level <= LogLevel.WARN;
  }

  isErrorEnabled(): boolean {
    return this.level <= LogLevel.ERROR;
  }

  debug(...content: unknown[]): void {
    this.log(LogLevel.DEBUG, content);
  }

  info(...content: unknown[]): void {
    this.log(LogLevel.INFO, content);
  }

  warn(...content: unknown[]): void {
    this.log(LogLevel.WARN, content);
  }

  error(...content: unknown[]): void {
    this.log(LogLevel.ERROR, content);
  }

  private log(level: LogLevel, content: unknown[]): void {
    // At WARN (2), `info` (1) is dropped and `error` (3) passes. OFF (4) exceeds the level of
    // every logging method.
    if (level < this.level) return;
    const record = { logName: this.name, level, content, time: new Date(clock.now()) };
    for (const appender of this.appenders) appender.append(record);
  }
}
