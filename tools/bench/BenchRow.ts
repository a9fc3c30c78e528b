/** One measured figure. */
export interface BenchRow {
  name: string;
  value: number;
  /** "/s", "ms", or "" for a ratio. */
  unit: string;
  /** The target: a minimum for values per second, a maximum for all others. */
  goal?: number;
  /** What the value depends on, or what takes the time. */
  note?: string;
}
