/*
 * Keeps tasks in step with the server by incremental sync, keyed by `id`, and sends the requests
 * for task and chick data.
 */
import { regClassNameSign } from '../framework/ecs/classSigns';
import { IncreSync } from '../base/IncreSync';
import { PSC } from '../base/PSC';
import { SysDefine } from '../base/SysDefine';
import { LaterSyncModel, syncs } from '../models/sync/LaterSyncModel';
import { ask, isOpen } from '../models/ask';

@regClassNameSign('ModelTask')
@syncs(IncreSync.Task, PSC.IncrTask, 'tasks', (task) => task.id)
export class ModelTask extends LaterSyncModel {
  sendReq() {
    return ask(PSC.TaskInfo);
  }

  sendChickInfo(): void {
    // While the system is closed nothing is sent; otherwise the result is dropped, unlike that of
    // `sendReq`.
    if (isOpen(SysDefine.S71)) void ask(PSC.chickInfo);
  }

  /** Hears of each new count of an item: some feed the chick. */
  dealChickRedForTool(_key: string, _count: number): void {}

  getDayPoint(): number {
    return 0;
  }
}
