/*
 * Joins the incremental sync, with records keyed by their `id`, but reports its feature as closed
 * whatever records arrive.
 */
import { regClassNameSign } from '../framework/ecs/classSigns';
import { IncreSync } from '../base/IncreSync';
import { PSC } from '../base/PSC';
import { LaterSyncModel, syncs } from '../models/sync/LaterSyncModel';

@regClassNameSign('ModelSevenDayTask')
@syncs(IncreSync.Task7d, PSC.IncrTask7d, 'tasks', (task) => task.id)
export class ModelSevenDayTask extends LaterSyncModel {
  isOpen(): boolean {
    return false;
  }
}
