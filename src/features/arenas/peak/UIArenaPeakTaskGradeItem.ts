import { PSC } from '../../../base/PSC';
import { component } from '../../../engine';
import { GameMgr } from '../../../framework/hub/GameMgr';
import { GameModel } from '../../../models/GameModel';
import { type GradeTask, levelOf } from './ArenaPeakDefine';
import type { UIArenaPeakGradeNo } from './UIArenaPeakGradeNo';
import { UIArenaPeakTaskItem } from './UIArenaPeakTaskItem';

declare global {
  interface Components {
    'arenaPeak/UIArenaPeakTaskGradeItem': UIArenaPeakTaskGradeItem;
  }
}

/** The step of the merged arena's grades, which have none. */
const NO_STEP = -1;

@component('arenaPeak/UIArenaPeakTaskGradeItem')
export class UIArenaPeakTaskGradeItem extends UIArenaPeakTaskItem {
  uiGrade!: UIArenaPeakGradeNo;
  private task: GradeTask | null = null;

  updateData(task: GradeTask): void {
    this.task = task;
    this.draw(task);
    this.uiGrade.updateData(task.gradeData);
  }

  protected claim(): void {
    if (!this.task) return;
    const { gradeData } = this.task;
    if (gradeData.lv === NO_STEP) void GameModel.inst.MArenaMerge.getGradeReward(gradeData.grade);
    else void GameMgr.inst.sendMsgToServer(PSC.TopArenaLevelReward, { level: levelOf(gradeData) });
  }
}
