/*
 * Sends the fast shop's two requests, one for its contents and one to buy a number of an item, and
 * returns the pending reply.
 */
import { GameMgr } from '../framework/hub/GameMgr';
import { regClassNameSign } from '../framework/ecs/classSigns';
import { PSC } from '../base/PSC';
import { BaseModel } from '../models/BaseModel';
import { ask } from '../models/ask';

@regClassNameSign('ModelFastShop')
export class ModelFastShop extends BaseModel {
  sendReq() {
    return ask(PSC.FastShopInfo);
  }

  sendBuyFast(id: number, num: number) {
    return GameMgr.inst.sendMsgToServer(PSC.buyFast, { id, num });
  }
}
