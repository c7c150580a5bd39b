import { LOG_LEVEL_NAMES, type Appender, type LogRecord } from './Logger';

/** Indexed by `LogLevel`. */
const CONSOLE_METHODS = ['log', 'info', 'warn', 'error'] as const;

/** Formats local time. The first run of each letter is replaced, zero-padded to the length of the run. */
export function formatLogTime(time: Date, pattern = 'YYYY/MM/dd HH:mm:ss+SSS'): string {
  const fields = {
    Y: time.getFullYear(),
    M: time.getMonth() + 1,
    d: time.getDate(),
    H: time.getHours(),
    m: time.getMinutes(),
    s: time.getSeconds(),
    S: time.getMilliseconds(),
  };
  return Object.entries(fields).reduce(
    (text, [letter, value]) =>
      text.replace(new RegExp(`${letter}+`), (run) => String(value).padStart(run.length, '0')),
    pattern,
  );
}

export class ConsoleAppender implements Appender {
  append({ time, logName, level, content }: LogRecord): void {
    const method = CONSOLE_METHODS.at(level) ?? 'log';
    console[method](formatLogTime(time), logName, LOG_LEVEL_NAMES[level], ...content);
  }
}
