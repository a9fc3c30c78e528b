import { RankTid } from '../../../base/RankTid';
import { SysDefine } from '../../../base/SysDefine';
import { BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import { SceneMgr } from '../../../framework/ecs/SceneMgr';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { RankContentEntity } from './RankContentEntity';
import type { UIRankTabView } from './UIRankTabView';

/** A screen with a single ranking. */
@BindSys(SysDefine.RankMainEntity)
@regClassNameSign('RankMainEntity')
export class RankMainEntity extends Entity<UIRankTabView, RankTid> {
  override prefabPath = PathDefine.uiHead.rank.rankTabView_prefab;

  static override genDefaultParam(): RankTid {
    return RankTid.R1;
  }

  override onInit(): void {
    const { param, view } = this;
    view.setBtnAciton(false, false);
    void SceneMgr.inst.activeEnv?.addEntityToParent(RankContentEntity, param, this, view.contentNode);
  }
}
