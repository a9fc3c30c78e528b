import { ATYPE } from '../../base/ATYPE';
import type { Asset } from '../../base/tables';
import { component, type List } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { genAssetInfoAry } from '../../items/AssetHelper';
import { GameModel } from '../../models/GameModel';
import { ST, takeableFirst, TaskType, Type } from './TaskDefine';
import { TaskHelper } from './TaskHelper';
import { type CommonTask, UICommonTaskItem } from './UICommonTaskItem';

declare global {
  interface Components {
    UICommonTaskConent: UICommonTaskConent;
  }
}

/** A row of a task table; `aid` is set for tasks of an activity. */
export interface CommonTaskRow {
  id: number;
  target: readonly number[];
  reward: readonly Asset[];
  aid?: number;
}

/** A task list inside another feature's screen, which calls `updateData` after each change. */
@component('UICommonTaskConent')
export class UICommonTaskConent extends BaseComponent {
  taskList!: List;
  /** True if the tasks belong to an activity. */
  actTask = false;
  taskGeneralType = Type.ArenaPeakDaily;
  taskActType = ATYPE.Mysterious;

  private _listRawData: readonly CommonTaskRow[] = [];

  /** Draws the given rows, or the previous ones again. */
  updateData(rows: readonly CommonTaskRow[] = this._listRawData): void {
    this._listRawData = rows;
    const tasks = takeableFirst(
      rows.map((row) => this.taskOf(row)),
      ({ state }) => state,
    );
    this.taskList.renderEvent = (node, i) =>
      tasks[i] && node.getComponent(UICommonTaskItem)!.updateData(tasks[i]);
    this.taskList.numItems = tasks.length;
  }

  private taskOf({ id, aid, target, reward }: CommonTaskRow): CommonTask {
    const { MTask, MActTask } = GameModel.inst;
    const [state, pair] = this.actTask
      ? [MActTask.getTaskState(aid!, id), MActTask.getTaskPg(aid!, id)]
      : [MTask.getTaskSt(id) ?? ST.ing, [MTask.getTaskPg(id) ?? 0, target.at(-1)!]];
    return {
      taskType: this.actTask ? TaskType.taskAct : TaskType.task,
      type: this.actTask ? this.taskActType : this.taskGeneralType,
      id,
      aid,
      reward: genAssetInfoAry(reward),
      title: TaskHelper.taskDec(target),
      bar: pair.join('/'),
      state,
    };
  }
}
