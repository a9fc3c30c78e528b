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

/** The logging front. All four outputs are silent until `init` binds them to the console. */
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

  /** Whether a level is written: ask before building a costly text. */
  static isOn(level: LogLevel): boolean {
    return (LOG.mask & level) !== 0;
  }

  /** A stopwatch: every second call with the same tag writes the milliseconds since the call before. */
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
