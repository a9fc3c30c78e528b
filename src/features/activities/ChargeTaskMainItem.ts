import { SysDefine } from '../../base/SysDefine';
import { component, type Label, type SceneNode } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { genAssetInfoAry, showItems } from '../../items/AssetHelper';
import { GameModel } from '../../models/GameModel';
import { Goto } from '../../navigation/GotoSystem';
import { TaskHelper } from '../tasks/TaskHelper';
import type { StateView } from '../../ui/display/StateView';
import type { ActTaskRow } from './ModelActTask';

declare global {
  interface Components {
    ChargeTaskMainItem: ChargeTaskMainItem;
  }
}

const { ST } = TaskHelper;
/** View states in the prefab: unfinished, claimed, ready to claim. */
const LOOKS = { [ST.ing]: 0, [ST.hasget]: 1, [ST.canget]: 2 };

@component('ChargeTaskMainItem')
export class ChargeTaskMainItem extends BaseComponent {
  titleLb!: Label;
  /** Its first child is copied for each reward. */
  rewardLayout!: SceneNode;
  state!: StateView;

  private aid?: number;
  private tid?: number;

  updateView(aid: number, { id, target, reward = [] }: ActTaskRow): void {
    this.aid = aid;
    this.tid = id;
    this.titleLb.text = TaskHelper.taskDec(target);
    this.state.CurState = LOOKS[GameModel.inst.MActTask.getTaskState(aid, id)];
    showItems(this.rewardLayout, genAssetInfoAry(reward));
  }

  /** Called by the buttons in the prefab. */
  onClickCharge(): void {
    void Goto.gotoSys(SysDefine.S36);
  }

  onClickReward(): void {
    if (typeof this.aid !== 'number' || typeof this.tid !== 'number') return;
    void GameModel.inst.MActTask.sendReward(this.aid, this.tid);
  }
}
