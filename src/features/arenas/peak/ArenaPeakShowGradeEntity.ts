import { SysDefine } from '../../../base/SysDefine';
import { BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { closesOn } from '../../../framework/ecs/closesOn';
import { Entity } from '../../../framework/ecs/Entity';
import { MsgDefine } from '../../../framework/ecs/MsgDefine';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { GameModel } from '../../../models/GameModel';
import type { UIArenaPeakShowGradeIMain } from './UIArenaPeakShowGradeIMain';

/** All grades of the peak arena, with the scores that lead to them. */
@BindSys(SysDefine.ArenaPeakShowGradeEntity)
@closesOn([MsgDefine.arenaPeakClose])
@regClassNameSign('ArenaPeakShowGradeEntity')
export class ArenaPeakShowGradeEntity extends Entity<UIArenaPeakShowGradeIMain> {
  override prefabPath = PathDefine.uiHead.arenaPeak.arenaPeakShowGrade_prefab;

  override onInit(): void {
    this.view.updateData(GameModel.inst.MArenaPeak.getShowGradeDefData());
  }
}
