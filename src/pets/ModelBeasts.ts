import type { Rec } from '../net/schema/fields';
import { Ref } from '../base/Ref';
import type { BeastsLoftEquipRow, BeastsLoftRow } from '../base/tables';
import { RefDataMgr } from '../config/RefDataMgr';
import type { AssetInfo } from '../items/AssetInfo';
import { Strings } from '../framework/common/Strings';
import { TextLanguage } from '../framework/common/TextLanguage';
import { regClassNameSign } from '../framework/ecs/classSigns';
import { IncreSync } from '../base/IncreSync';
import { PSC } from '../base/PSC';
import { LaterSyncModel, syncs } from '../models/sync/LaterSyncModel';

@regClassNameSign('ModelBeasts')
@syncs(IncreSync.BeastEquip, PSC.IncrBeastEquip, 'equips', (equip) => equip.equipId)
export class ModelBeasts extends LaterSyncModel<Rec<'PetEquipStock'>> {
  getBeastCfg(id: number): BeastsLoftRow | undefined {
    return RefDataMgr.inst.getRefDic(Ref.BeastsLoft)?.get(id);
  }

  /** In which fights a pet's skill counts. */
  getSkillTypeDesc(mode: number): string {
    return TextLanguage.getText([Strings.s900027, Strings.s900028, Strings.s900029][mode] ?? Strings.s900027);
  }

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

  /** What the pets do in battles against monsters, by pet. */
  getBeastDuelSkill(): Record<string, { petId: number; skillId: number }> {
    return {};
  }

  /** What the pets add to a family's properties. */
  getBeastsAddAttr(_heroId: number): number[] {
    return [];
  }
}
