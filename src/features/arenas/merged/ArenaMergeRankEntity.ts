import { SysDefine } from '../../../base/SysDefine';
import { BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { closesOn } from '../../../framework/ecs/closesOn';
import { Entity } from '../../../framework/ecs/Entity';
import { MsgDefine } from '../../../framework/ecs/MsgDefine';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { GameModel } from '../../../models/GameModel';
import type { UIArenaMergeRank } from './UIArenaMergeRank';

@BindSys(SysDefine.ArenaMergeRankEntity)
@closesOn([MsgDefine.arenaMergeClose])
@regClassNameSign('ArenaMergeRankEntity')
export class ArenaMergeRankEntity extends Entity<UIArenaMergeRank> {
  override prefabPath = PathDefine.uiHead.arenaMerge.arenaMergeRank_prefab;

  override onInit(): void {
    this.view.updateData(GameModel.inst.MArenaMerge.getSeasonIds());
  }
}
