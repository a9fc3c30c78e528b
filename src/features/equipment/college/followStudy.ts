import type { Component } from '../../../engine';
import { secondsNow } from '../../../models/serverClock';

/**
 * Calls `show` now and each second with the seconds left until `end`, in server seconds; then `onEnd`, once. Replaces
 * an earlier countdown of `owner`.
 */
export function followStudy(
  owner: Component,
  end: number,
  show: (left: number) => void,
  onEnd: () => void,
): void {
  owner.unscheduleAll();
  const tick = (): void => {
    const left = Math.max(0, end - secondsNow());
    show(left);
    if (left > 0) return;
    owner.unscheduleAll();
    onEnd();
  };
  owner.schedule(tick, 1);
  tick();
}
