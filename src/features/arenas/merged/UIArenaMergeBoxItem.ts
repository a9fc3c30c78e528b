import { PSC } from '../../../base/PSC';
import { SysDefine } from '../../../base/SysDefine';
import { type Button, component, type Label } from '../../../engine';
import { Strings } from '../../../framework/common/Strings';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import { GameMgr } from '../../../framework/hub/GameMgr';
import { Global } from '../../../framework/hub/Global';
import { BoxState, type TaskReward } from '../../tasks/TaskRewardEntity';
import type { StateView } from '../../../ui/display/StateView';
import { ChestState, type MergeChest } from './ArenaMergeDefine';

declare global {
  interface Components {
    'arenaMerge/UIArenaMergeBoxItem': UIArenaMergeBoxItem;
  }
}

/** A chest that opens after a number of matches on the same day. */
@component('arenaMerge/UIArenaMergeBoxItem')
export class UIArenaMergeBoxItem extends BaseComponent {
  num!: Label;
  /** A `ChestState`. */
  state!: StateView;
  btn!: Button;
  private chest: MergeChest | null = null;

  override onLoad(): void {
    this.btn.node.on('click', this.tap, this);
  }

  updateData(chest: MergeChest): void {
    this.chest = chest;
    this.num.text = String(chest.num);
    this.state.CurState = chest.state;
  }

  private tap(): void {
    if (!this.chest) return;
    const { id, state, reward } = this.chest;
    if (state === ChestState.ready) return void GameMgr.inst.sendMsgToServer(PSC.CompArenaBoxReward, { id });
    const param: TaskReward = {
      state: state === ChestState.taken ? BoxState.taken : BoxState.early,
      rewards: reward,
      titleDes: Strings.s2460027,
    };
    Global.open(SysDefine.TaskDayReward, param);
  }
}
