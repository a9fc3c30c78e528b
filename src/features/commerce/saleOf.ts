import { GameModel } from '../../models/GameModel';

/** What an activity's shop asks of the usual price, in percent; nothing when the goods are no part of it. */
export function saleOf(shopId: number, aid?: number): number | undefined {
  const { MActFeather } = GameModel.inst;
  return aid !== undefined && MActFeather.getShopId(aid) === shopId
    ? MActFeather.getDiscount(aid)
    : undefined;
}
