import { Prefab } from '../../engine';
import { Bundle } from '../../engine/bundles';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { logError } from '../../framework/ecs/ecsLog';
import { Entity } from '../../framework/ecs/Entity';
import { Tick } from '../../framework/ecs/Tick';
import { PathDefine } from '../../framework/loader/PathDefine';
import { SysDefine } from '../../base/SysDefine';
import { PER_ROW } from './listRewards';
import { type RewardParam, RewardViewCloseType, RewardViewType } from './RewardDefine';
import './RewardView';
import type { RewardView } from './RewardView';

const LAST_STATE = 4;

/** What the player has received. Rewards that come while others are shown wait until these were seen. */
@BindSys(SysDefine.RewardView)
@regClassNameSign('RewardViewEntity')
export class RewardViewEntity extends Entity<RewardView, RewardParam> {
  override prefabPath = PathDefine.rewardView;
  closeType = RewardViewCloseType.clickClose;
  viewType = RewardViewType.Normal;
  readonly #waiting: RewardParam[] = [];

  override takeParam(param: RewardParam): void {
    if ((this.param as RewardParam | undefined) === undefined) super.takeParam(param);
    else this.#waiting.push(param);
  }

  override onLoadBefore(): void {
    this.addResInfo(PathDefine.uiHead.tysys.commonReward.head, Bundle);
    this.addResInfo(PathDefine.assetItem, Prefab);
  }

  override onInit(): void {
    this.#write();
  }

  override onEnter(): void {
    this.#list();
  }

  /** Goes on to the rewards that wait. */
  override dispose(): void {
    const next = this.#waiting.shift();
    if (next === undefined || this.destroyed) return super.dispose();
    const { callback } = this.param;
    try {
      // While its own items can still be found in the list.
      callback?.();
    } finally {
      this.param = next;
      this.#write();
      this.#list();
    }
  }

  override onDestroy(): void {
    for (const { callback } of [this.param, ...this.#waiting.splice(0)]) {
      try {
        callback?.();
      } catch (error) {
        logError(error);
      }
    }
  }

  #write(): void {
    const { param, view } = this;
    this.closeType = param.closeType ?? RewardViewCloseType.clickClose;
    this.viewType = param.viewType ?? RewardViewType.Normal;
    view.title.text = param.title ?? '';
    view.setInfo(param.info ?? '');
    view.setBigReward(Number(param.isBigReward) === 1);
  }

  #list(): void {
    const rows = Math.ceil(this.param.rewards.length / PER_ROW);
    this.view.rootState.CurState = Math.min(Math.max(rows - 2, 0), LAST_STATE);
    Tick.scheduleOnce(this, this.#showItems);
  }

  #showItems(): void {
    this.view.showItems(this.param.rewards);
  }
}
