import { clock, type Timer } from '../../engine';

const LOOK_PERIOD = 1000;

/**
 * Calls `call` with the length of the pause in milliseconds each time the device has slept for longer than `ms`; also
 * when somebody has set its clock forward or back by as much.
 */
export function afterSleep(ms: number, call: (pause: number) => void): Timer {
  // Meanwhile only the wall clock goes on.
  const missed = (): number => clock.wallTime - clock.now;
  let before = missed();
  return clock.every(LOOK_PERIOD, () => {
    const pause = Math.abs(missed() - before);
    if (pause <= ms) return;
    before = missed();
    call(pause);
  });
}
