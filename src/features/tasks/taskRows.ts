import type { List } from '../../engine';
import { Global } from '../../framework/hub/Global';
import { GameModel } from '../../models/GameModel';
import { ItaskUI } from './ItaskUI';
import { ST, type TaskInfo, TaskType, type Type } from './TaskDefine';
import { TaskHelper } from './TaskHelper';

type OnTap = (type: Type, id: number) => void;

/** Shows tasks in a list whose rows derive from `ItaskUI`. The tutorial finds rows by their names. */
export function showTasks(list: List, infos: readonly TaskInfo[], onTap: OnTap, name = ''): void {
  list.createCompleteEvent = (row) => (row.getComponent(ItaskUI)!.onClickBt = onTap);
  list.renderEvent = (row, i) => {
    if (name) row.name = `${name}${i}`;
    if (infos[i]) row.getComponent(ItaskUI)!.onRender(infos[i]);
  };
  list.numItems = infos.length;
}

/** Whoever takes a reward shows it: several screens of tasks may lie above each other. */
export async function claimTask(id: number): Promise<void> {
  const { code, sMsg } = await GameModel.inst.MTask.sendGetTaskAward(id);
  if (code === 0) Global.showRewardServeView(sMsg?.rewards);
}

/** The button of a task takes its reward, or leads to where it is done. */
export function tapTask(type: Type, id: number): void {
  const st = GameModel.inst.MTask.getTaskSt(id);
  if (st === ST.canget) void claimTask(id);
  else if (st === ST.ing) TaskHelper.taskGoto(TaskType.task, type, id);
}
