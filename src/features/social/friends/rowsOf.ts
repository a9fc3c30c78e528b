import { GameModel } from '../../../models/GameModel';
import type { FriendRow } from './FriendDefine';

/** Adds the data of players to records, and leaves out records whose player's data could not be loaded. */
export const rowsOf = <T extends { playerId: number }>(
  records: readonly T[],
): (FriendRow & { record: T })[] =>
  records.flatMap((record) => {
    const playerHead = GameModel.inst.MPInfo.getPlayerInfo(record.playerId);
    return playerHead ? [{ playerHead, record }] : [];
  });
