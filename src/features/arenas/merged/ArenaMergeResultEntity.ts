import { SysDefine } from '../../../base/SysDefine';
import { BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import { PathDefine } from '../../../framework/loader/PathDefine';
import type { Rec } from '../../../net/schema/fields';
import type { UIArenaMergeResult } from './UIArenaMergeResult';

/** The result of a match, also shown after a replay. */
@BindSys(SysDefine.ArenaMergeResultEntity)
@regClassNameSign('ArenaMergeResultEntity')
export class ArenaMergeResultEntity extends Entity<
  UIArenaMergeResult,
  { data: Rec<'MatchResult'>; replay: boolean }
> {
  override prefabPath = PathDefine.uiHead.arenaMerge.arenaMergeResult_prefab;

  override onInit(): void {
    const { data, replay } = this.param;
    this.view.updateData(data, replay);
  }
}
