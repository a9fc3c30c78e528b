import { component } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { GradeInfo } from './ArenaPeakDefine';
import type { UIArenaPeakShowGradeItem } from './UIArenaPeakShowGradeItem';

declare global {
  interface Components {
    'arenaPeak/UIArenaPeakShowGradeIMain': UIArenaPeakShowGradeIMain;
  }
}

@component('arenaPeak/UIArenaPeakShowGradeIMain')
export class UIArenaPeakShowGradeIMain extends EntityView {
  uiShowGradeItems!: UIArenaPeakShowGradeItem[];

  updateData(grades: readonly GradeInfo[]): void {
    this.uiShowGradeItems.forEach((item, i) => grades[i] && item.updateData(grades[i]));
  }
}
