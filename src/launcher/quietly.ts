/** Makes a report. One that fails must not stop the game, nor end as the next error to report. */
export function quietly(report: () => void): void {
  try {
    report();
  } catch (error) {
    console.error('a report failed:', error);
  }
}
