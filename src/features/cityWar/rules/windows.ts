import { Ref } from '../../../base/Ref';
import { RefData } from '../../../base/RefData';
import type { WarParmaRow } from '../../../base/tables';

/*
 * What is possible with a workshop hangs on how long ago it was taken. All moments are in seconds.
 */

const MINUTE = 60;
const HOUR = 3600;

export const warParms = (): WarParmaRow => RefData.getRefData(Ref.WarParma)!;

/** How long somebody holds a workshop. */
export const holdLength = (): number => warParms().holdTime * MINUTE;

/** What is left of so many minutes after a workshop was taken: 0 still belongs to them, then it is -1. */
export function leftOf(minutes: number, takenAt: number, now: number): number {
  const left = minutes * MINUTE - (now - takenAt);
  return left < 0 ? -1 : left;
}

/** How tired those are who defend it, as a place in the list of percents: -1 until the last hours. */
export function tiredAt(takenAt: number, now: number): number {
  const { tired } = warParms();
  const since = now - takenAt - (holdLength() - HOUR * tired.length);
  const hour = Math.floor(since / HOUR);
  return since > 0 && hour < tired.length ? hour : -1;
}
