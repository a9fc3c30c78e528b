import { component, type Label, type SceneNode } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import type { Task7dRow } from '../../base/tables';
import { genAssetInfoAry, showItems } from '../../items/AssetHelper';
import { Red } from '../../navigation/Red';
import type { RedNodeComp } from '../../navigation/RedNodeComp';
import type { StateView } from '../../ui/display/StateView';
import { POINTS } from './rules/sevenDays';
import type { TaskState } from './SevenTaskDefine';
import type { Task } from './TaskDefine';
import { TaskHelper } from './TaskHelper';

declare global {
  interface Components {
    SevenTaskItem: SevenTaskItem;
  }
}

export interface SevenTask {
  cfg: Task7dRow;
  mtask?: Task;
  state: TaskState;
}

@component('SevenTaskItem')
export class SevenTaskItem extends BaseComponent {
  /** Shows one of the states of `TaskState`. */
  state!: StateView;
  nameLb!: Label;
  /** Points that the task adds for the boxes. */
  pointsLb!: Label;
  rewardLayout!: SceneNode;
  curLb!: Label;
  maxLb!: Label;
  red!: RedNodeComp;
  clickReward: () => void = () => {};

  updateView({ cfg, mtask, state }: SevenTask): void {
    this.nameLb.text = TaskHelper.taskDec(cfg.target);
    this.pointsLb.text = `+${POINTS}`;
    const [progress, goal] = TaskHelper.pg(mtask?.pg ?? 0, cfg.target);
    this.curLb.text = String(progress);
    this.maxLb.text = `/${goal}`;
    const infos = genAssetInfoAry(cfg.reward).map((info) => info.addAnim('PreciousTx'));
    showItems(this.rewardLayout, infos);
    this.state.CurState = state;
    this.red.setRedFormatName(Red.keys['sevenTaskDayAward{0}'], cfg.id);
  }

  /** The layout's button calls it. */
  onClickReward(): void {
    this.clickReward();
  }
}
