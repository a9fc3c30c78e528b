import { md5 } from 'js-md5';
import { GameModel } from '../../../models/GameModel';

/**
 * Adds the key with which the player proves his identity to a web service. The key is a hash, so that nobody can derive
 * the session's sign from it.
 */
export const withKey = (address: string): string =>
  `${address}?key=${md5(GameModel.inst.MRole.reconnectSign())}`;
