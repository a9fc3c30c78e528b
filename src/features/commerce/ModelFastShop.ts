import { PSC } from '../../base/PSC';
import { BindId } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { GameMgr, type Reply } from '../../framework/hub/GameMgr';
import { ask } from '../../models/ask';
import { BaseModel } from '../../models/BaseModel';
import type { Rec } from '../../net/schema/fields';

/** Purchases of tickets outside the shops. */
@regClassNameSign('ModelFastShop')
export class ModelFastShop extends BaseModel {
  /** How many tickets the player has bought, by id. */
  private readonly records = new Map<number, number>();

  sendReq() {
    return ask(PSC.FastShopInfo);
  }

  sendBuyFast(id: number, num: number) {
    return GameMgr.inst.sendMsgToServer(PSC.buyFast, { id, num });
  }

  getBought(id: number): number {
    return this.records.get(id) ?? 0;
  }

  @BindId(PSC.FastShopInfo)
  protected _onInfo({ sMsg }: Reply<PSC.FastShopInfo>): void {
    for (const record of sMsg?.records ?? []) this.add(record);
  }

  @BindId(PSC.buyFast)
  protected _onBuy({ sMsg }: Reply<PSC.buyFast>): void {
    if (sMsg?.record) this.add(sMsg.record);
  }

  private add({ id, num }: Rec<'QuickBuyRecord'>): void {
    this.records.set(id, this.getBought(id) + num);
  }
}
