import { SysDefine } from '../../../base/SysDefine';
import { BindIdArray, BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import type { Message } from '../../../framework/ecs/Message';
import { Global } from '../../../framework/hub/Global';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { GameModel } from '../../../models/GameModel';
import { COURSE_CHANGES } from './EquipCastDefine';
import { EquipCastHelper } from './EquipCastHelper';
import type { EquipCastMainView } from './EquipCastMainView';

/** The casting college: the current study, and the courses for each place of equipment. */
@BindSys(SysDefine.S90)
@regClassNameSign('EquipCastMainEntity')
export class EquipCastMainEntity extends Entity<EquipCastMainView> {
  override prefabPath = PathDefine.uiHead.equipCast.equipCastMain_prefab;

  override onInit(): void {
    const { view } = this;
    view.bookProgSetter = (type) =>
      EquipCastHelper.getProgress(EquipCastHelper.getCourseCfgsByType(type).map(({ id }) => id));
    view.onClickQueue = () => Global.open(SysDefine.EquipCastLearnQueue);
    view.onClickSpeed = () => {
      const study = GameModel.inst.MEquipCast.getFirstStudy();
      if (study) Global.open(SysDefine.EquipCastLearnFaster, study.id);
    };
  }

  override onEnable(): void {
    this.show();
  }

  private show(): void {
    const { view } = this;
    const { MEquipCast } = GameModel.inst;
    const study = MEquipCast.getFirstStudy();
    if (study) {
      const end = EquipCastHelper.getStudyEnd(study.id);
      view.setStuding(study.id, end, () => void MEquipCast.sendCourseComplete(study.id));
    } else view.setIdle();
    view.updateBooks();
  }

  @BindIdArray(COURSE_CHANGES)
  protected _onChange({ code }: Message): void {
    if (code === 0) this.show();
  }
}
