import { ConsoleAppender } from './ConsoleAppender';
import { Logger, LogLevel, LOG_LEVEL_NAMES, type Appender } from './Logger';

export interface AppenderConfig {
  readonly type: string;
  readonly [setting: string]: unknown;
}

export interface LogOptions {
  readonly appenders: Readonly<Record<string, AppenderConfig>>;
  /** By logger name. The category "default" applies to every logger without one of its own. */
  readonly categories: Readonly<Record<string, { level: string | LogLevel; appenders: readonly string[] }>>;
}

type AppenderClass = new (config: AppenderConfig) => Appender;

const DEFAULT = 'default';

/** An unknown name switches logging off. */
function toLevel(level: string | LogLevel = ''): LogLevel {
  if (typeof level === 'number') return level;
  const index = LOG_LEVEL_NAMES.indexOf(level.toUpperCase());
  return index < 0 ? LogLevel.OFF : (index as LogLevel);
}

class LoggerRegistry {
  private readonly loggers = new Map<string, Logger>();
  private readonly appenderClasses = new Map<string, AppenderClass>([['Console', ConsoleAppender]]);
  private options: LogOptions = {
    appenders: { Console: { type: 'Console' } },
    categories: { [DEFAULT]: { level: 'DEBUG', appenders: ['Console'] } },
  };

  registerAppender(type: string, appenderClass: AppenderClass): void {
    this.appenderClasses.set(type, appenderClass);
  }

  getDefaultLogger(): Logger {
    return this.getLogger(DEFAULT);
  }

  /** Prefer a name to a class: release builds shorten class names. */
  getLogger(nameOrClass: string | { readonly name: string }): Logger {
    const name = typeof nameOrClass === 'string' ? nameOrClass : nameOrClass.name;
    let logger = this.loggers.get(name);
    if (!logger) {
      this.loggers.set(name, (logger = new Logger(name)));
      this.setUp(logger);
    }
    return logger;
  }

  /** Also applies to loggers that were handed out earlier. */
  configure(options: LogOptions): void {
    this.options = options;
    for (const logger of this.loggers.values()) this.setUp(logger);
  }

  private setUp(logger: Logger): void {
    const { categories, appenders } = this.options;
    const category = categories[logger.name] ?? categories[DEFAULT];
    const built = (category?.appenders ?? []).flatMap((name) => {
      const appenderClass = this.appenderClasses.get(appenders[name]?.type);
      return appenderClass ? [new appenderClass(appenders[name])] : [];
    });
    logger.configure(toLevel(category?.level), built);
  }
}

/** Hands out and configures the framework's named loggers. */
export const Log = new LoggerRegistry();
