/*
 * Asks the server for the shop's information and hands the request back to the caller.
 */
import { regClassNameSign } from '../framework/ecs/classSigns';
import { PSC } from '../base/PSC';
import { BaseModel } from '../models/BaseModel';
import { ask } from '../models/ask';

@regClassNameSign('ModelShop')
export class ModelShop extends BaseModel {
  sendShopInfo() {
    return ask(PSC.ShopInfo);
  }
}
