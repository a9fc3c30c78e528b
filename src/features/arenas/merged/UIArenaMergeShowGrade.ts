import { component } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { UIArenaMergeShowGradeItem } from './UIArenaMergeShowGradeItem';

declare global {
  interface Components {
    'arenaMerge/UIArenaMergeShowGrade': UIArenaMergeShowGrade;
  }
}

@component('arenaMerge/UIArenaMergeShowGrade')
export class UIArenaMergeShowGrade extends EntityView {
  items: UIArenaMergeShowGradeItem[] = [];

  updateData(grades: readonly number[]): void {
    grades.forEach((grade, at) => this.items[at]?.updateData(grade));
  }
}
