import type { Component, Label } from '../../../engine';
import { secodeToDHOrHMSStr } from '../../../framework/common/timeTexts';
import { secondsNow } from '../../../models/serverClock';

interface Course {
  /** End of the study in server seconds. */
  end: number;
  label: Label;
  /** Text before the time. */
  words?: string;
  onTick?(left: number): void;
  /** Called once. */
  onEnd(): void;
}

/** Shows the time left until a study ends, each second; replaces an earlier countdown of `owner`. */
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
