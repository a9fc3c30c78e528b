import type { Rec } from '../net/schema/fields';
import { regClassNameSign } from '../framework/ecs/classSigns';
import { IncreSync } from '../base/IncreSync';
import { PSC } from '../base/PSC';
import { LaterSyncModel, syncs } from '../models/sync/LaterSyncModel';

@regClassNameSign('ModelEqWear')
@syncs(IncreSync.EqWear, PSC.IncrEqWear, 'heroEqs', (worn) => worn.eid)
export class ModelEqWear extends LaterSyncModel<Rec<'EquipWearRecord'>> {
  /** By slot: hat, weapon, shoes, clothes; 0 for an empty one. */
  getHeroEqsByEid(eid: number): number[] {
    return this.records[eid]?.eqs ?? [0, 0, 0, 0];
  }
}
