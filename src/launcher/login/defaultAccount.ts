import { storage } from '../../engine';
import { localKey } from '../localKey';

/** The account name of the login by name alone. Older records have a text before the first "_". */
export function defaultAccount(): string {
  return storage.get(localKey.userInfo)?.split('_')[1] ?? '';
}

export function keepDefaultAccount(name: string): void {
  storage.set(localKey.userInfo, `_${name}`);
}
