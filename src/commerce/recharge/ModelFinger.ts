import { RefDataMgr } from '../../config/RefDataMgr';
import type { CoinFingerRow } from '../../base/tables';
import { Ref } from '../../base/Ref';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { PSC } from '../../base/PSC';
import { SysDefine } from '../../base/SysDefine';
import { BaseModel } from '../../models/BaseModel';
import { ask, isOpen } from '../../models/ask';

@regClassNameSign('ModelFinger')
export class ModelFinger extends BaseModel {
  sendInfo(): void {
    if (isOpen(SysDefine.S33)) void ask(PSC.FingerInfo);
  }

  /** The gears, each with its price. */
  getRaw(): readonly CoinFingerRow[] {
    return RefDataMgr.inst.getRefData(Ref.CoinFinger) ?? [];
  }

  gearHasBuyTime(_gear: number): boolean {
    return false;
  }
}
