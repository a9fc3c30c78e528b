import { clock } from '../../engine';
import { DuelTimeScale } from '../engine/defs/DuelDefine';
import { DuelDesignFps } from '../engine/defs/DuelEnums';

const FRAME = 1000 / DuelDesignFps;

/**
 * Calls `call` after a delay in milliseconds of battle time. The speed may change meanwhile: the last blow slows it
 * down.
 */
export function afterInFight(milliseconds: number, call: () => void): void {
  let left = milliseconds;
  const timer = clock.every(FRAME, () => {
    left -= FRAME * DuelTimeScale;
    if (left > 0) return;
    timer.stop();
    call();
  });
}
