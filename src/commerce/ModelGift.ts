import { regClassNameSign } from '../framework/ecs/classSigns';
import { PSC } from '../base/PSC';
import { BaseModel } from '../models/BaseModel';
import { ask } from '../models/ask';

@regClassNameSign('ModelGift')
export class ModelGift extends BaseModel {
  sendInfo() {
    return ask(PSC.pGiftInfo);
  }

  sendLostGiftInfo() {
    return ask(PSC.lostGiftInfo);
  }

  isOpenGift(_sysId: number): boolean {
    return false;
  }

  /** The gifts that a system offers now. */
  getGiftEnterData(_sysId: number): { giftType: number; gid: number }[] {
    return [];
  }
}
