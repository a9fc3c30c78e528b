import { storage } from '../../engine';
import { managers } from '../managers';

/** Small texts kept on the device, for all its players or (`ByPid`) for the one who is logged in. */
export class LocalSave {
  static set(key: string, value: string): void {
    storage.set(key, value);
  }

  /** Null when there is none. */
  static get(key: string): string | null {
    return storage.get(key);
  }

  static setByPid(key: string, value: string): void {
    storage.set(ofPlayer(key), value);
  }

  static getByPid(key: string): string | null {
    return storage.get(ofPlayer(key));
  }
}

/** The id is read each time, because another player may log in after a restart. */
const ofPlayer = (key: string) => `${key}${managers.MainMgr.getInstance().loginData.playerId}`;
