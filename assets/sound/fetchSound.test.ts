import { afterEach, expect, test, vi } from 'vitest';
import { fetchSound } from './fetchSound';

afterEach(() => vi.unstubAllGlobals());

test('sounds whose code was lost on the way are made once it comes', async () => {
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
  await expect(fetchSound('sound:click')).rejects.toThrow();
  expect(await fetchSound('sound:click')).toBe('click');
  expect(workers).toHaveLength(2);
});
