/*
 * Hands the season ids of `MArenaMerge` to its view and removes itself when `arenaMergeClose`
 * arrives. It keeps no state of its own.
 */
import { SysDefine } from '../../base/SysDefine';
import { BindId, BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { regInterfaceSign } from '../../framework/ecs/interfaceSigns';
import { MsgDefine } from '../../framework/ecs/MsgDefine';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GameModel } from '../../models/GameModel';
import type { UIArenaMergeRank } from './UIArenaMergeRank';

@BindSys(SysDefine.ArenaMergeRankEntity)
@regClassNameSign('ArenaMergeRankEntity')
@regInterfaceSign('IS_IBind')
export class ArenaMergeRankEntity extends Entity<UIArenaMergeRank> {
  override prefabPath = PathDefine.uiHead.arenaMerge.arenaMergeRank_prefab;

  override onInit(): void {
    // The ids are read once, at initialisation; this entity does not pass later changes on to the
    // view.
    this.view.updateData(GameModel.inst.MArenaMerge.getSeasonIds());
  }

  @BindId(MsgDefine.arenaMergeClose)
  protected _recvClose(): void {
    // The message's content plays no part: its arrival alone ends the entity.
    this.dispose();
  }
}
