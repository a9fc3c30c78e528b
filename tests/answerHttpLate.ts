import { onTestFinished } from 'vitest';
import { clock } from '../src/engine';
import { carriers } from '../src/engine/net/carriers';

/** Delays the answers of web servers, such as those of the text filter, until the test ends. */
export function answerHttpLate(ms: number): void {
  const { http } = carriers;
  carriers.http = async (...request) => {
    await clock.sleep(ms);
    return http(...request);
  };
  onTestFinished(() => void (carriers.http = http));
}
