const CODE = "new Intl.Segmenter('zh', { granularity: 'word' }); postMessage(0)";

/**
 * The first text that wraps asks the browser for word boundaries, which blocks a cheap phone for a quarter of a
 * second. Asking in a worker first loads that data for this thread, too.
 */
export function prepareWords(): void {
  if (!('Segmenter' in Intl)) return;
  const address = URL.createObjectURL(new Blob([CODE], { type: 'text/javascript' }));
  const free = (): void => URL.revokeObjectURL(address);
  try {
    const worker = new Worker(address);
    worker.onmessage = () => {
      worker.terminate();
      free();
    };
  } catch {
    free(); // without a worker, the first text has to wait
  }
}
