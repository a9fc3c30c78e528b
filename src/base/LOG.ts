/** Bits of the log mask. */
export enum LogLevel {
  NON = 0,
  Log = 1,
  Warm = 2,
  Error = 4,
  Info = 8,
}

type Output = (...values: unknown[]) => void;

const silent: Output = () => {};

/** Writes logs. All four outputs do nothing until `init` connects them to the console. */
export class LOG {
  static L: Output = silent;
  static W: Output = silent;
  static E: Output = silent;
  static I: Output = silent;

  private static mask: number = LogLevel.NON;
  private static marks = new Map<string, number>();

  static init(mask: number): void {
    LOG.mask = mask;
    LOG.L = LOG.isOn(LogLevel.Log) ? (...values) => console.log(...values) : silent;
    LOG.W = LOG.isOn(LogLevel.Warm) ? (...values) => console.warn(...values) : silent;
    LOG.E = LOG.isOn(LogLevel.Error) ? (...values) => console.error(...values) : silent;
    LOG.I = LOG.isOn(LogLevel.Info) ? (...values) => console.info(...values) : silent;
  }

  /** Whether a level is logged: check it before building an expensive text. */
  static isOn(level: LogLevel): boolean {
    return (LOG.mask & level) !== 0;
  }

  /** A stopwatch: the first call with a tag starts it, the second one logs the milliseconds since then. */
  static Time(tag: string): void {
    const start = LOG.marks.get(tag);
    if (start === undefined) {
      LOG.marks.set(tag, Date.now());
      return;
    }
    LOG.marks.delete(tag);
    LOG.L(`${tag}:${Date.now() - start}`);
  }
}
