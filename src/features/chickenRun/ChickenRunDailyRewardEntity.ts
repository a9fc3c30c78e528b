import { SysDefine } from '../../base/SysDefine';
import { Prefab } from '../../engine';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { PathDefine } from '../../framework/loader/PathDefine';
import type { AssetInfo } from '../../framework/hub/AssetInfo';
import type { ChickenRunDailyRewardView } from './ChickenRunDailyRewardView';

/** The reward for the first visit of a day. */
@BindSys(SysDefine.ChickenRunDailyReward)
@regClassNameSign('ChickenRunDailyRewardEntity')
export class ChickenRunDailyRewardEntity extends Entity<ChickenRunDailyRewardView, readonly AssetInfo[]> {
  override prefabPath = PathDefine.uiHead.chickenRun.chickenRunDailyReward_prefab;

  override onLoadBefore(): void {
    this.addResInfo(PathDefine.assetItem, Prefab);
  }

  override onInit(): void {
    this.view.setRewards(this.param);
  }
}
