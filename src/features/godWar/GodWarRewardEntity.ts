import { SysDefine } from '../../base/SysDefine';
import { Bundle } from '../../engine/bundles';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GodWarHelper } from './GodWarHelper';
import { GodWarRewardItem } from './GodWarRewardItem';
import type { GodWarRewardView } from './GodWarRewardView';

/** The rewards for each rank in the local war. */
@BindSys(SysDefine.GodWarReward)
@regClassNameSign('GodWarRewardEntity')
export class GodWarRewardEntity extends Entity<GodWarRewardView> {
  override prefabPath = PathDefine.uiHead.godWar.godWarReward_prefab;

  override onLoadBefore(): void {
    this.addResInfo(PathDefine.uiHead.tysys.sysgodwar.head, Bundle);
  }

  override onInit(): void {
    const rows = GodWarHelper.getAllRewardCfg();
    const { list } = this.view;
    list.renderEvent = (node, i) => node.getComponent(GodWarRewardItem)!.updateView(rows[i]);
    list.numItems = rows.length;
  }
}
