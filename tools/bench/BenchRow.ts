/** One measured figure. */
export interface BenchRow {
  name: string;
  value: number;
  /** "/s", "ms", or "" for a ratio. */
  unit: string;
  /** What it should reach: at least for figures a second, at most for all others. */
  goal?: number;
  /** What the figure hangs on, or where the time goes. */
  note?: string;
}
