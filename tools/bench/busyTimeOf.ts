import type { Page } from 'playwright-core';

/** Tells the milliseconds that the page has worked so far. The processor's own time: what else runs here doesn't count. */
export async function busyTimeOf(page: Page): Promise<() => Promise<number>> {
  const tools = await page.context().newCDPSession(page);
  await tools.send('Performance.enable', { timeDomain: 'threadTicks' });
  return async () => {
    const { metrics } = await tools.send('Performance.getMetrics');
    return 1000 * metrics.find(({ name }) => name === 'TaskDuration')!.value;
  };
}
