import { SysDefine } from '../../../base/SysDefine';
import { BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import { PathDefine } from '../../../framework/loader/PathDefine';
import type { PeakResult } from './ArenaPeakDefine';
import type { UIArenaPeakResoultMain } from './UIArenaPeakResoultMain';

/** The result of a challenge and its effect on the player's score. */
@BindSys(SysDefine.ArenaPeakDuelResultEntity)
@regClassNameSign('ArenaPeakDuelResult')
export class ArenaPeakDuelResult extends Entity<UIArenaPeakResoultMain, PeakResult> {
  override prefabPath = PathDefine.uiHead.arenaPeak.arenaPeakBattleResult_prefab;

  override onInit(): void {
    this.view.updateData(this.param);
  }

  override onEnter(): void {
    this.view.playBar();
  }
}
