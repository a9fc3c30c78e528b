import { GameModel } from '../../models/GameModel';

/** The percentage of the usual price that an event's shop asks for; undefined when the shop is not the event's. */
export function saleOf(shopId: number, aid?: number): number | undefined {
  const { MActFeather } = GameModel.inst;
  return aid !== undefined && MActFeather.getShopId(aid) === shopId
    ? MActFeather.getDiscount(aid)
    : undefined;
}
