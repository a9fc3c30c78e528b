import type { Rec } from '../net/schema/fields';
import { Ref } from '../base/Ref';
import type { EquipRow } from '../base/tables';
import { RefDataMgr } from '../config/RefDataMgr';
import type { AssetInfo } from '../items/AssetInfo';
import { genAssetInfo } from '../items/AssetHelper';
import { ASSET } from '../base/ASSET';
import { BindId } from '../framework/ecs/Bind';
import { regClassNameSign } from '../framework/ecs/classSigns';
import type { Reply } from '../framework/hub/GameMgr';
import { IncreSync } from '../base/IncreSync';
import { PSC } from '../base/PSC';
import { LaterSyncModel, syncs } from '../models/sync/LaterSyncModel';

@regClassNameSign('ModelEquip')
@syncs(IncreSync.Equip, PSC.IncrEquip, 'equips', (equip) => equip.id)
export class ModelEquip extends LaterSyncModel<Rec<'EquipStack'>> {
  getEquipCfgInfo(id: number): EquipRow | undefined {
    return RefDataMgr.inst.getRefDic(Ref.Equip)?.get(id);
  }

  @BindId(PSC.pushEquip)
  protected onRecvEquip({ code, sMsg }: Reply<PSC.pushEquip>): void {
    if (code === 0) for (const equip of sMsg?.equips ?? []) this.records[equip.id] = equip;
  }

  getEquipNum(id: number): number {
    return this.records[id]?.num ?? 0;
  }

  /** The equipment in the bag; -1 stands for all types. */
  getCanEquipListToBag(_type: number): AssetInfo[] {
    return Object.values(this.records)
      .filter(({ num }) => num > 0)
      .map(({ id, num }) => genAssetInfo(ASSET.equip, id, num));
  }
}
