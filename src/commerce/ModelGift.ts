import { regClassNameSign } from '../framework/ecs/classSigns';
import { PSC } from '../base/PSC';
import { Ref } from '../base/Ref';
import type { LostGiftRow } from '../base/tables';
import { RefDataMgr } from '../config/RefDataMgr';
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

  /** Offers what has come up since the last time. */
  openGiftSys(): void {}

  isOpenGift(_sysId: number): boolean {
    return false;
  }

  /** The gifts that a system offers now. */
  getGiftEnterData(_sysId: number): { giftType: number; gid: number }[] {
    return [];
  }

  /** The gift for those who have lost, 0 for none. */
  getLostGift(): number {
    return 0;
  }

  getLostGiftRefData(id: number): LostGiftRow | undefined {
    return RefDataMgr.inst.getRefDic(Ref.LostGift)?.get(id);
  }
}
