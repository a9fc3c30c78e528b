import type { Sound } from './index';

let worker: Worker | null = null;
const waiting = new Map<string, (sound: Sound | null | Promise<never>) => void>();

/**
 * Returns the samples of a clip by the name of its score, or null for an unknown name. Rejects when the worker's code
 * cannot be loaded; the next call then tries again.
 */
export function fetchSound(name: string): Promise<Sound | null> {
  worker ??= startWorker();
  return new Promise((resolve) => {
    waiting.set(name, resolve);
    worker!.postMessage(name);
  });
}

function startWorker(): Worker {
  const started = new Worker(new URL('./worker.ts', import.meta.url), { type: 'module' });
  started.addEventListener('message', ({ data }: MessageEvent<{ name: string; sound: Sound | null }>) => {
    waiting.get(data.name)?.(data.sound);
    waiting.delete(data.name);
  });
  started.addEventListener('error', () => {
    worker = null;
    for (const resolve of waiting.values()) resolve(Promise.reject(new Error('no sounds can be made now')));
    waiting.clear();
  });
  return started;
}
