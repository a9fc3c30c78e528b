import { regClassNameSign } from '../framework/ecs/classSigns';
import { PSC } from '../base/PSC';
import { BaseModel } from '../models/BaseModel';
import { ask } from '../models/ask';

@regClassNameSign('ModelVip')
export class ModelVip extends BaseModel {
  /** Shows good customers whom they can ask. */
  isTimeShowVipService(): void {}

  /** Nothing before the first `VipInfo`. */
  vipLv?: number;
  vipExp?: number;

  sendVIPInfo() {
    return ask(PSC.VipInfo);
  }

  /** How many heroes more the player may have. */
  getCarryHero(): number {
    return 0;
  }
}
