import { existsSync, readFileSync } from 'node:fs';
import type { Reporter, TestCase, TestModule } from 'vitest/node';

/**
 * Checks, one a second, without a sign of life after which a test file counts as hanging. The checks pause
 * while the machine sleeps.
 */
const LIMIT = 600;

/**
 * Ends the run when a test blocks its thread for ever, and names the test. A time limit inside that thread
 * could not do that.
 */
export default class HangReporter implements Reporter {
  private readonly heard = new Map<TestModule, { looks: number; last: string }>();
  private timer: NodeJS.Timeout | undefined;

  onTestRunStart(): void {
    this.timer = setInterval(() => this.look(), 1000).unref();
  }

  onTestModuleStart(file: TestModule): void {
    this.heard.set(file, { looks: 0, last: 'its start' });
  }

  onTestCaseResult({ module, fullName }: TestCase): void {
    // The last result of a file may be told after its end.
    if (this.heard.has(module)) this.heard.set(module, { looks: 0, last: `"${fullName}"` });
  }

  onTestModuleEnd(file: TestModule): void {
    this.heard.delete(file);
  }

  onTestRunEnd(): void {
    clearInterval(this.timer);
  }

  private look(): void {
    for (const [file, heard] of this.heard) {
      if (++heard.looks < LIMIT) continue;
      console.error(`${file.relativeModuleId} hangs after ${heard.last}`);
      endWorkers();
      process.exit(1);
    }
  }
}

/** Kills the worker processes: one that hangs does not notice that this process ends. */
function endWorkers(): void {
  const list = `/proc/self/task/${process.pid}/children`;
  if (!existsSync(list)) return;
  for (const id of readFileSync(list, 'utf8').match(/\d+/g) ?? []) process.kill(Number(id), 'SIGKILL');
}
