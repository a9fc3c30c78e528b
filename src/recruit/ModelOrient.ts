import { Ref } from '../base/Ref';
import { RefDataMgr } from '../config/RefDataMgr';
import { regClassNameSign } from '../framework/ecs/classSigns';
import { BaseModel } from '../models/BaseModel';

@regClassNameSign('ModelOrient')
export class ModelOrient extends BaseModel {
  /** The VIP level that opens the summons before their time. */
  openByVipLv(): number {
    return RefDataMgr.inst.getRefData(Ref.Orient)?.[0]?.VIP ?? 1;
  }
}
