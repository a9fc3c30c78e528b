import { SysDefine } from '../../base/SysDefine';
import type { Asset } from '../../base/tables';
import { Strings } from '../../framework/common/Strings';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { Global } from '../../framework/hub/Global';
import { PathDefine } from '../../framework/loader/PathDefine';
import { genAssetInfoAry, AssetHelp } from '../../items/AssetHelper';
import { ADType } from '../../launcher/TaUtil';
import type { TaskRewardUI } from './TaskRewardUI';

/** State of the box, which decides the dialog's buttons. */
export enum BoxState {
  early = 0,
  ready = 1,
  /** Like `ready`, with a second button: more rewards for watching an advertisement. */
  readyForMore = 2,
  taken = 3,
}

export interface TaskReward {
  state: BoxState;
  rewards: readonly Asset[];
  /** Claims the reward. */
  leftCallBack?: () => void;
  /** The same after an advertisement. */
  rightCallBack?: () => void;
  /** The id of the title's text. */
  titleDes?: number;
}

/** A dialog that shows a box's content and can claim it; used by many screens. */
@BindSys(SysDefine.TaskDayReward)
@regClassNameSign('TaskRewardEntity')
export class TaskRewardEntity extends Entity<TaskRewardUI, TaskReward> {
  override prefabPath = PathDefine.uiHead.task.task_reward_dialog_prefab;

  override onInit(): void {
    const { view, param } = this;
    view.stateView.CurState = param.state;
    view.title.languageID = param.titleDes ?? Strings.s701001;
    AssetHelp.HelpList.genList(view.rewardLo, genAssetInfoAry(param.rewards), true);
    view.onClickLeft = () => this.end(param.leftCallBack);
    view.onClickRight = () => void this.watch();
  }

  private async watch(): Promise<void> {
    const { rightCallBack } = this.param;
    // The player has earned the reward, even if he has closed the dialog meanwhile.
    if (await Global.showADView(ADType.TaskDayReward, true)) this.end(rightCallBack);
  }

  private end(callback?: () => void): void {
    callback?.();
    if (!this.destroyed) this.dispose();
  }
}
