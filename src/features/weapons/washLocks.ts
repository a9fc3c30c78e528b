import { LOG } from '../../base/LOG';
import { LocalDefine } from '../../framework/common/LocalDefine';
import { LocalSave } from '../../framework/common/LocalSave';

/** Places that washing does not change, by weapon. */
export type Locks = Record<string, readonly number[]>;

/** Reads the locks saved on the device. */
export function readLocks(): Locks {
  try {
    const locks: unknown = JSON.parse(LocalSave.getByPid(LocalDefine.weaponWash) || '{}');
    return locks !== null && typeof locks === 'object' ? { ...(locks as Locks) } : {};
  } catch (error) {
    LOG.W('the locked places of weapons cannot be read', error);
    return {};
  }
}

export function keepLocks(locks: Locks): void {
  LocalSave.setByPid(LocalDefine.weaponWash, JSON.stringify(locks));
}

/** The valid locks of a weapon with `open` open places; at least one place stays unlocked. */
export function locksOf(kept: readonly number[] | undefined, open: number): number[] {
  const valid = Array.isArray(kept) ? kept.filter((place) => place >= 1 && place <= open) : [];
  return [...new Set(valid)].slice(0, Math.max(0, open - 1));
}
