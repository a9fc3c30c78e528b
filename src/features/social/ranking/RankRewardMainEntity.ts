import type { RankTid } from '../../../base/RankTid';
import { SysDefine } from '../../../base/SysDefine';
import { BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import { SceneMgr } from '../../../framework/ecs/SceneMgr';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { RankRewardContentEntity } from './RankRewardContentEntity';
import type { UIRankTabView } from './UIRankTabView';

/** A screen with only the milestone rewards of one ranking. */
@BindSys(SysDefine.RankRewardMainEntity)
@regClassNameSign('RankRewardMainEntity')
export class RankRewardMainEntity extends Entity<UIRankTabView, RankTid> {
  override prefabPath = PathDefine.uiHead.rank.rankTabView_prefab;
  override isOcclusion = false;

  override onInit(): void {
    const { param, view } = this;
    view.setBtnAciton(false, false);
    void SceneMgr.inst.activeEnv?.addEntityToParent(RankRewardContentEntity, param, this, view.contentNode);
  }
}
