import { GameModel } from '../../../models/GameModel';
import type { FriendRow } from './FriendDefine';

/** Records with what is known of their players; those of whom nothing came back are left out. */
export const rowsOf = <T extends { playerId: number }>(
  records: readonly T[],
): (FriendRow & { record: T })[] =>
  records.flatMap((record) => {
    const playerHead = GameModel.inst.MPInfo.getPlayerInfo(record.playerId);
    return playerHead ? [{ playerHead, record }] : [];
  });
