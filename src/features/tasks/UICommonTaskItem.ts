import { ATYPE } from '../../base/ATYPE';
import { type Button, component, type Label, type SceneNode, type Sprite } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { AssetHelp } from '../../items/AssetHelper';
import type { AssetInfo } from '../../framework/hub/AssetInfo';
import { GameModel } from '../../models/GameModel';
import { Red } from '../../navigation/Red';
import type { RedNodeComp } from '../../navigation/RedNodeComp';
import type { StateView } from '../../ui/display/StateView';
import { type ST, TaskType } from './TaskDefine';
import { TaskHelper } from './TaskHelper';
import { claimTask } from './taskRows';

declare global {
  interface Components {
    UICommonTaskItem: UICommonTaskItem;
  }
}

export interface CommonTask {
  taskType: TaskType;
  /** The task's kind, or for a task of an activity the activity's type. */
  type: number;
  id: number;
  /** Id of the activity, if the task belongs to one. */
  aid?: number;
  reward: readonly AssetInfo[];
  title: string;
  bar: string;
  state: ST;
}

const ITEM = { width: 88, height: 88 };

/** A row of `UICommonTaskConent`. */
@component('UICommonTaskItem')
export class UICommonTaskItem extends BaseComponent {
  bg!: Sprite;
  title!: Label;
  bar!: Label;
  loReward!: SceneNode;
  btnGo!: Button;
  btnReward!: Button;
  rewardRed!: RedNodeComp;
  /** Shows one of the states of `ST`. */
  state!: StateView;

  private task?: CommonTask;

  override onLoad(): void {
    this.btnGo.node.on('click', this.go, this);
    this.btnReward.node.on('click', this.claim, this);
  }

  updateData(task: CommonTask): void {
    this.task = task;
    this.title.text = task.title;
    this.bar.text = task.bar;
    this.state.CurState = task.state;
    AssetHelp.HelpList.genList(this.loReward, task.reward, true, null, ITEM);
    if (task.taskType === TaskType.taskAct && task.type === ATYPE.Mysterious)
      this.rewardRed.setRedFormatName(Red.keys['ruinExplorerTask{0}{1}'], task.aid!, task.id);
  }

  private go(): void {
    if (this.task) TaskHelper.taskGoto(this.task.taskType, this.task.type, this.task.id);
  }

  private claim(): void {
    if (!this.task) return;
    const { taskType, id, aid } = this.task;
    if (taskType === TaskType.taskAct) GameModel.inst.MActTask.sendReward(aid!, id);
    else void claimTask(id);
  }
}
