type Report = (error: unknown) => void;

/** Uncaught errors go to the page, which logs and uploads them; in Node they end the run. */
function toThePage(error: unknown): void {
  if (typeof globalThis.reportError === 'function') globalThis.reportError(error);
  else
    queueMicrotask(() => {
      throw error;
    });
}

let report: Report = toThePage;

/** Reports an error of a hook, listener or timer, without stopping the others or the frame. */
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

/** Sends reported errors elsewhere; without an argument, back to the page. */
export function setErrorReport(to: Report = toThePage): void {
  report = to;
}
