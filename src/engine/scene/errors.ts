type Report = (error: unknown) => void;

/** Errors that nobody caught belong to the page, which logs and uploads them; in Node they end the run. */
function toThePage(error: unknown): void {
  if (typeof globalThis.reportError === 'function') globalThis.reportError(error);
  else
    queueMicrotask(() => {
      throw error;
    });
}

let report: Report = toThePage;

/** For errors of hooks, listeners and timers: one of them never stops the others or the frame. */
export function reportError(error: unknown): void {
  report(error);
}

/** Runs a call whose error must not stop what follows. */
export function attempt(call: () => void): void {
  try {
    call();
  } catch (error) {
    reportError(error);
  }
}

/** Sends such errors elsewhere; without an argument back to the page. */
export function setErrorReport(to: Report = toThePage): void {
  report = to;
}
