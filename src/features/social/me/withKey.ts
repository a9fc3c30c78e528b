import { md5 } from 'js-md5';
import { GameModel } from '../../../models/GameModel';

/**
 * The address of a service that answers only to the player himself. The session's sign cannot be told from the key that
 * shows who he is.
 */
export const withKey = (address: string): string =>
  `${address}?key=${md5(GameModel.inst.MRole.reconnectSign())}`;
