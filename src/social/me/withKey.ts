import { GameModel } from '../../models/GameModel';
import { webKey } from './rules/webKey';

/** The address of a service that answers only to the player himself. */
export const withKey = (address: string): string =>
  `${address}?key=${webKey(GameModel.inst.MRole.reconnectSign())}`;
