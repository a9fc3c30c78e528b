/** Makes a report. If that fails, the game goes on, and the error is not reported in turn. */
export function quietly(report: () => void): void {
  try {
    report();
  } catch (error) {
    console.error('a report failed:', error);
  }
}
