import { LOG } from '../base/LOG';
import { LocalDefine } from '../framework/common/LocalDefine';
import { LocalSave } from '../framework/common/LocalSave';

/** The places that washing leaves alone, by weapon. */
type Locks = Record<string, number[]>;

function readLocks(): Locks {
  try {
    const locks: unknown = JSON.parse(LocalSave.getByPid(LocalDefine.weaponWash) || '{}');
    return locks !== null && typeof locks === 'object' ? (locks as Locks) : {};
  } catch (error) {
    LOG.W('the locked places of weapons cannot be read', error);
    return {};
  }
}

/** Those of a weapon with so many open places: one of them always stays free. */
export function locksOf(wpId: number, open: number): number[] {
  const kept = readLocks()[wpId];
  const valid = Array.isArray(kept) ? kept.filter((place) => place >= 1 && place <= open) : [];
  return [...new Set(valid)].slice(0, Math.max(0, open - 1));
}

export function keepLocks(wpId: number, locks: readonly number[]): void {
  LocalSave.setByPid(LocalDefine.weaponWash, JSON.stringify({ ...readLocks(), [wpId]: locks }));
}
