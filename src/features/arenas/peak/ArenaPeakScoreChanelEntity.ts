import { SysDefine } from '../../../base/SysDefine';
import { BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import { PathDefine } from '../../../framework/loader/PathDefine';
import type { ScoreNotice } from './ArenaPeakDefine';
import type { UIArenaPeakScoreChanelMain } from './UIArenaPeakScoreChanelMain';

/** Tells the player how his score has changed during his absence, or with a new season. */
@BindSys(SysDefine.ArenaPeakScoreChanelEntity)
@regClassNameSign('ArenaPeakScoreChanelEntity')
export class ArenaPeakScoreChanelEntity extends Entity<UIArenaPeakScoreChanelMain, ScoreNotice> {
  override prefabPath = PathDefine.uiHead.arenaPeak.arenaPeakScoreChanel_prefab;

  override onInit(): void {
    this.view.updateData(this.param);
  }
}
