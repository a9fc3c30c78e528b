const CODE = "new Intl.Segmenter('zh', { granularity: 'word' }); postMessage(0)";

/**
 * The first text that wraps asks the browser where words begin, and on a cheap phone everything stands still for a quarter
 * of a second until it knows. What another thread has found out by then this one knows as well.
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
    free(); // then the text waits
  }
}
