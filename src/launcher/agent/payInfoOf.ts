import type { PayRecord } from './IAgent';

/** Converts an order to the form that platforms expect. */
export function payInfoOf(record: PayRecord): object {
  const { orderId, playerId } = record;
  return {
    serverId: record.sid,
    serverName: record.sname,
    playerId,
    openId: record.openId,
    playerName: record.nickName,
    playerLevel: record.level,
    postAmount: record.Amount,
    productId: record.productId,
    productName: record.productName,
    productDesc: record.productDesc,
    custom: `${orderId}#${playerId}`,
    exchange: 10,
    timestamp: record.time,
  };
}
