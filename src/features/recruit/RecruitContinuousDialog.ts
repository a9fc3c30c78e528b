import { SysDefine } from '../../base/SysDefine';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { PathDefine } from '../../framework/loader/PathDefine';
import type { UIRecruitContinuousDialog } from './UIRecruitContinuousDialog';

/** Asks for the number of rounds in continuous recruitment, with ten draws each. */
@BindSys(SysDefine.RecruitContinuousDialog)
@regClassNameSign('RecruitContinuousDialog')
export class RecruitContinuousDialog extends Entity<UIRecruitContinuousDialog, number> {
  override prefabPath = PathDefine.uiHead.recruit.recruitContinuous_prefab;

  override onInit(): void {
    this.view.onStart = () => this.dispose();
    this.view.updateView(this.param);
  }
}
