import { clock, type Timer } from '../../engine';

const LOOK_PERIOD = 1000;

/**
 * Calls `call` each time the page comes back after it was hidden, or the device slept, for longer than `ms`; also when
 * somebody has set the device's clock forward or back by as much.
 */
export function afterSleep(ms: number, call: () => void): Timer {
  // Meanwhile only the wall clock goes on.
  const missed = (): number => clock.wallTime - clock.now;
  let before = missed();
  return clock.every(LOOK_PERIOD, () => {
    const slept = missed() - before;
    before += slept;
    if (Math.abs(slept) > ms) call();
  });
}
