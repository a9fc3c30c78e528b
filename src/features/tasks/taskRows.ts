import type { List } from '../../engine';
import { Global } from '../../framework/hub/Global';
import { GameModel } from '../../models/GameModel';
import { ItaskUI } from './ItaskUI';
import { ST, type TaskInfo, TaskType, type Type } from './TaskDefine';
import { TaskHelper } from './TaskHelper';

type OnTap = (type: Type, id: number) => void;

/**
 * Fills a list whose rows derive from `ItaskUI`; `name` names the rows, so that the tutorial can find them.
 */
export function showTasks(list: List, infos: readonly TaskInfo[], onTap: OnTap, name = ''): void {
  list.createCompleteEvent = (row) => (row.getComponent(ItaskUI)!.onClickBt = onTap);
  list.renderEvent = (row, i) => {
    if (name) row.name = `${name}${i}`;
    if (infos[i]) row.getComponent(ItaskUI)!.onRender(infos[i]);
  };
  list.numItems = infos.length;
}

/** Claims a task's reward and shows it; only the caller does, as several task screens may be open. */
export async function claimTask(id: number): Promise<void> {
  const { code, sMsg } = await GameModel.inst.MTask.sendGetTaskAward(id);
  if (code === 0) Global.showRewardServeView(sMsg?.rewards);
}

/** Claims the task's reward, or leads to the place where the task is done. */
export function tapTask(type: Type, id: number): void {
  const st = GameModel.inst.MTask.getTaskSt(id);
  if (st === ST.canget) void claimTask(id);
  else if (st === ST.ing) TaskHelper.taskGoto(TaskType.task, type, id);
}
