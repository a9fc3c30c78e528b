import type { Page } from 'playwright-core';

/**
 * Tells the milliseconds that the page has worked so far, or its scripts alone. The processor's own time: what else runs
 * here doesn't count.
 */
export async function busyTimeOf(
  page: Page,
  what: 'TaskDuration' | 'ScriptDuration' = 'TaskDuration',
): Promise<() => Promise<number>> {
  const tools = await page.context().newCDPSession(page);
  await tools.send('Performance.enable', { timeDomain: 'threadTicks' });
  return async () => {
    const { metrics } = await tools.send('Performance.getMetrics');
    return 1000 * metrics.find(({ name }) => name === what)!.value;
  };
}
