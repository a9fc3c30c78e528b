import { afterEach, expect, test, vi } from 'vitest';
import { fetchSound } from './fetchSound';

afterEach(() => vi.unstubAllGlobals());

test('fetchSound starts a new worker after the first one has failed to load', async () => {
  const workers: FakeWorker[] = [];
  class FakeWorker extends EventTarget {
    constructor() {
      super();
      workers.push(this);
    }
    postMessage(name: string): void {
      const isLost = workers.length === 1;
      const answer = isLost
        ? new Event('error')
        : new MessageEvent('message', { data: { name, sound: name } });
      queueMicrotask(() => this.dispatchEvent(answer));
    }
  }
  vi.stubGlobal('Worker', FakeWorker);
  await expect(fetchSound('click')).rejects.toThrow();
  expect(await fetchSound('click')).toBe('click');
  expect(workers).toHaveLength(2);
});
