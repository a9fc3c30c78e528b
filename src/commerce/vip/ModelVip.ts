import { regClassNameSign } from '../../framework/ecs/classSigns';
import { VipRightType } from '../../base/Define';
import { PSC } from '../../base/PSC';
import { Ref } from '../../base/Ref';
import { RefDataMgr } from '../../config/RefDataMgr';
import { BaseModel } from '../../models/BaseModel';
import { ask } from '../../models/ask';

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

  /** How many missions more there are each day. */
  getOfferNum(): number {
    return this.rightOf(VipRightType.OfferTask);
  }

  /** How many advertisements the player may skip each day. */
  getAdvSkip(): number {
    return this.rightOf(VipRightType.AdvSkip);
  }

  /** Not 0: weapons are washed until something good comes up. */
  getAutoWeaponRate(): number {
    return this.rightOf(VipRightType.WeaponAutoWash);
  }

  private rightOf(right: VipRightType): number {
    return RefDataMgr.inst.getRefDic(Ref.VIP)?.get(this.vipLv ?? 0)?.vipRight[right] ?? 0;
  }
}
