import { regClassNameSign } from '../framework/ecs/classSigns';
import { PSC } from '../base/PSC';
import { BaseModel } from '../models/BaseModel';
import { ask } from '../models/ask';

@regClassNameSign('ModelCharge')
export class ModelCharge extends BaseModel {
  sendPCardInfo() {
    return ask(PSC.pCardInfo);
  }

  isFirstRechargeOpen(): boolean {
    return false;
  }

  /** Nobody needs to be shown the first recharge any more. */
  isLostGiftOver(): boolean {
    return true;
  }
}
