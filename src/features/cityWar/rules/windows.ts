import { HOUR_S, MINUTE_S } from '../../../base/durations';
import { Ref } from '../../../base/Ref';
import { RefData } from '../../../base/RefData';
import type { WarParmaRow } from '../../../base/tables';

/* What can be done with a workshop depends on how long ago it was taken. All times are in seconds. */

/** What an attacker wants of a workshop. */
export enum WarOption {
  Occupy = 1,
  Rob = 2,
}

export const warParms = (): WarParmaRow => RefData.getRefData(Ref.WarParma)!;

/** Seconds for which a player holds a workshop. */
export const holdLength = (): number => warParms().holdTime * MINUTE_S;

/** Seconds left of a period that began when the workshop was taken; -1 when the period is over. */
export function leftOf(minutes: number, takenAt: number, now: number): number {
  const left = minutes * MINUTE_S - (now - takenAt);
  return left < 0 ? -1 : left;
}

/** Index in the table's list of how much the defenders are weakened; -1 until the last hours of the holder's time. */
export function tiredAt(takenAt: number, now: number): number {
  const { tired } = warParms();
  const since = now - takenAt - (holdLength() - HOUR_S * tired.length);
  const hour = Math.floor(since / HOUR_S);
  return since > 0 && hour < tired.length ? hour : -1;
}
