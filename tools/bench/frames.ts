import { openPage } from '../browser/openPage';
import { servePage } from '../browser/servePage';
import type { BenchRow } from './BenchRow';
import type { FrameResults } from './page/crowd';

/** Script time of frames, measured in Chromium. How fast the pictures themselves are drawn is not in it. */
export async function frames(): Promise<BenchRow[]> {
  const served = await servePage('tools/bench/page');
  const { page, errors, close } = await openPage(served.address, { width: 800, height: 1400, pixelRatio: 1 });
  try {
    await page.waitForFunction(() => 'results' in window, null, { timeout: 120_000 });
    const { crowd, figures, idle, opening, stack } = await page.evaluate(
      () => (window as unknown as { results: FrameResults }).results,
    );
    return [
      { name: 'frame: 3,300 moving nodes, against PixiJS alone', value: crowd, unit: '', goal: 0.5 },
      { name: 'frame: 60 fighting figures, against 1,500 sprites', value: figures, unit: '', goal: 1 },
      { name: 'frame: 500 still nodes, against moving', value: idle, unit: '', goal: 0.1 },
      { name: 'screen of 300 nodes with 60 texts: made and shown', value: opening, unit: 'ms', goal: 16 },
      { name: 'nodes drawn with ten screens stacked, against one', value: stack, unit: '', goal: 1 },
    ];
  } catch (error) {
    throw new Error(`the page did not finish: ${errors.join('\n')}`, { cause: error });
  } finally {
    await close();
    await served.close();
  }
}
