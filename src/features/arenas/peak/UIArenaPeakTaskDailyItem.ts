import { component } from '../../../engine';
import { claimTask } from '../../tasks/taskRows';
import type { DailyTask } from './ArenaPeakDefine';
import { UIArenaPeakTaskItem } from './UIArenaPeakTaskItem';

declare global {
  interface Components {
    'arenaPeak/UIArenaPeakTaskDailyItem': UIArenaPeakTaskDailyItem;
  }
}

@component('arenaPeak/UIArenaPeakTaskDailyItem')
export class UIArenaPeakTaskDailyItem extends UIArenaPeakTaskItem {
  private id = 0;

  updateData(task: DailyTask): void {
    this.id = task.id;
    this.draw(task);
  }

  protected claim(): void {
    void claimTask(this.id);
  }
}
