import { Prefab } from '../../engine';
import { Bundle } from '../../engine/bundles';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { Tick } from '../../framework/ecs/Tick';
import { PathDefine } from '../../framework/loader/PathDefine';
import { SysDefine } from '../../base/SysDefine';
import { flyToBars } from './flyToBars';
import { PER_ROW } from './listRewards';
import { RewardHold } from './RewardHold';
import { type RewardParam, RewardViewCloseType, RewardViewType } from '../../framework/hub/RewardDefine';
import type { RewardView } from './RewardView';

const LAST_STATE = 4;

/**
 * Shows what the player has received. Rewards that come while others are shown wait until those are closed, unless the
 * player has gone on to another screen: rewards that he gets there show at once.
 */
@BindSys(SysDefine.RewardView)
@regClassNameSign('RewardViewEntity')
export class RewardViewEntity extends Entity<RewardView, RewardParam> {
  override prefabPath = PathDefine.rewardView;
  /** Each call opens a screen of its own, with its own rewards and callback. */
  override isUnique = false;
  closeType = RewardViewCloseType.clickClose;
  viewType = RewardViewType.Normal;
  private hold: RewardHold | null = null;

  override onLoadBefore(): void {
    this.addResInfo(PathDefine.uiHead.tysys.commonReward.head, Bundle);
    this.addResInfo(PathDefine.assetItem, Prefab);
  }

  override onShowBefore(): void {
    this.hold = new RewardHold(this);
    this.showAfter(this.hold.turn);
  }

  override onInit(): void {
    this.write();
  }

  override onEnter(): void {
    this.list();
    this.hold?.comeFirst();
  }

  /** Also runs for a screen that was never shown, so that its caller is always called back. */
  override onDestroy(): void {
    this.hold?.end();
    if (this.view && !RewardHold.areMore) void flyToBars(this.view.m_listLess, this.param.rewards);
    this.param.callback?.();
  }

  private write(): void {
    const { param, view } = this;
    this.closeType = param.closeType ?? RewardViewCloseType.clickClose;
    this.viewType = param.viewType ?? RewardViewType.Normal;
    view.title.text = param.title ?? '';
    view.setInfo(param.info ?? '');
    view.setBigReward(Number(param.isBigReward) === 1);
  }

  private list(): void {
    const rows = Math.ceil(this.param.rewards.length / PER_ROW);
    this.view.rootState.CurState = Math.min(Math.max(rows - 2, 0), LAST_STATE);
    Tick.scheduleOnce(this, this.showItems);
  }

  private showItems(): void {
    this.view.showItems(this.param.rewards);
  }
}
