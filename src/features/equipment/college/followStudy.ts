import type { Component, Label } from '../../../engine';
import { secodeToDHOrHMSStr } from '../../../framework/common/timeTexts';
import { secondsNow } from '../../../models/serverClock';

interface Course {
  /** When it ends, in seconds of the server's clock. */
  end: number;
  label: Label;
  /** Before the time. */
  words?: string;
  onTick?(left: number): void;
  /** Once. */
  onEnd(): void;
}

/** Counts a study down, at once and each second, in place of the one before. */
export function followStudy(owner: Component, { end, label, words = '', onTick, onEnd }: Course): void {
  owner.unscheduleAll();
  const tick = (): void => {
    const left = Math.max(0, end - secondsNow());
    label.text = words + secodeToDHOrHMSStr(left);
    onTick?.(left);
    if (left > 0) return;
    owner.unscheduleAll();
    onEnd();
  };
  owner.schedule(tick, 1);
  tick();
}
