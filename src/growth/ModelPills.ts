import type { Rec } from '../net/schema/fields';
import { regClassNameSign } from '../framework/ecs/classSigns';
import { IncreSync } from '../base/IncreSync';
import { PSC } from '../base/PSC';
import { LaterSyncModel, syncs } from '../models/sync/LaterSyncModel';

@regClassNameSign('ModelPills')
@syncs(IncreSync.Pills, PSC.IncrPills, 'pills', (pill) => pill.eid)
export class ModelPills extends LaterSyncModel<Rec<'PillRecord'>> {
  /** Those of a hero; one who has taken none is in the first grade. */
  getPills(eid: number): Partial<Rec<'PillRecord'>> & { eid: number; gr: number; v: number } {
    return this.records[eid] ?? { eid, gr: 1, v: 0 };
  }
}
