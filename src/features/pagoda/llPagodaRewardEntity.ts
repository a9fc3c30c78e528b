import { SysDefine } from '../../base/SysDefine';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { PathDefine } from '../../framework/loader/PathDefine';
import type { AssetInfo } from '../../framework/hub/AssetInfo';
import type { UIllPagodaRewardMain } from './UIllPagodaRewardMain';

/** Shows the rewards from the box of ten floors. */
@BindSys(SysDefine.llPagodaRewardEntity)
@regClassNameSign('llPagodaRewardEntity')
export class llPagodaRewardEntity extends Entity<UIllPagodaRewardMain, readonly AssetInfo[]> {
  override prefabPath = PathDefine.uiHead.lingLongPagoda.llPagodaBoxReward_prefab;

  override onInit(): void {
    this.view.updateData(this.param);
  }
}
