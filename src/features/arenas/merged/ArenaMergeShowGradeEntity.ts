import { SysDefine } from '../../../base/SysDefine';
import { BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { ArenaMergeGrade } from './ArenaMergeDefine';
import type { UIArenaMergeShowGrade } from './UIArenaMergeShowGrade';

const { Kurogane, Bronze, Silver, Gold, Pt, Diamond, FlareStar, King } = ArenaMergeGrade;

/** All grades, with the score that each requires. */
@BindSys(SysDefine.ArenaMergeShowGradeEntity)
@regClassNameSign('ArenaMergeShowGradeEntity')
export class ArenaMergeShowGradeEntity extends Entity<UIArenaMergeShowGrade> {
  override prefabPath = PathDefine.uiHead.arenaMerge.arenaMergeGradeInfo_prefab;

  override onInit(): void {
    this.view.updateData([Kurogane, Bronze, Silver, Gold, Pt, Diamond, FlareStar, King]);
  }
}
