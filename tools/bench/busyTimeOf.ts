import type { Page } from 'playwright-core';

/**
 * Returns a function that tells how many milliseconds the page has worked so far, or only its scripts. Counts processor
 * time, so that other processes do not affect it.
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
