import { GameModel } from '../../../models/GameModel';
import type { FriendRow } from './FriendDefine';

/** Makes the rows of a list. Records whose player's data could not be loaded get none. */
export const rowsOf = <T extends { playerId: number }>(
  records: readonly T[],
  fieldOf: (record: T) => Omit<FriendRow, 'playerHead'>,
): FriendRow[] =>
  records.flatMap((record) => {
    const playerHead = GameModel.inst.MPInfo.getPlayerInfo(record.playerId);
    return playerHead ? [{ playerHead, ...fieldOf(record) }] : [];
  });
