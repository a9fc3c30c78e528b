import { Ref } from '../base/Ref';
import type { ChargeRow } from '../base/tables';
import { RefDataMgr } from '../config/RefDataMgr';

export class ChargeHelper {
  static getChargeInfoById(chargeId: number): ChargeRow | undefined {
    return RefDataMgr.inst.getRefDic(Ref.Charge, 'chargeId')?.get(chargeId);
  }
}
