import type { Rec } from '../net/schema/fields';
import { Ref } from '../base/Ref';
import type { BeastsLoftEquipRow } from '../base/tables';
import { RefDataMgr } from '../config/RefDataMgr';
import type { AssetInfo } from '../items/AssetInfo';
import { regClassNameSign } from '../framework/ecs/classSigns';
import { IncreSync } from '../base/IncreSync';
import { PSC } from '../base/PSC';
import { LaterSyncModel, syncs } from '../models/sync/LaterSyncModel';

@regClassNameSign('ModelBeasts')
@syncs(IncreSync.BeastEquip, PSC.IncrBeastEquip, 'equips', (equip) => equip.equipId)
export class ModelBeasts extends LaterSyncModel<Rec<'PetEquipStock'>> {
  getEquipCfg(id: number): BeastsLoftEquipRow | undefined {
    return RefDataMgr.inst.getRefDic(Ref.BeastsLoftEquip)?.get(id);
  }

  getEquipNum(id: number): number {
    return this.records[id]?.num ?? 0;
  }

  getBagEquipList(): AssetInfo[] {
    return [];
  }

  updateGodsWorshipTenRed(): void {}
}
