import { component, type Label, type Sprite } from '../../../engine';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import { GameModel } from '../../../models/GameModel';

declare global {
  interface Components {
    'arenaMerge/UIArenaMergeShowGradeItem': UIArenaMergeShowGradeItem;
  }
}

@component('arenaMerge/UIArenaMergeShowGradeItem')
export class UIArenaMergeShowGradeItem extends BaseComponent {
  gradeName!: Sprite;
  gradeIcon!: Sprite;
  bg!: Sprite;
  score!: Label;

  updateData(grade: number): void {
    const { MArenaMerge } = GameModel.inst;
    void this.gradeName.url(this, MArenaMerge.getGradeName(grade));
    void this.gradeIcon.url(this, MArenaMerge.getGradeIcon(grade));
    void this.bg.url(this, MArenaMerge.getGradeBg(grade));
    this.score.text = String(MArenaMerge.getGradeRawData(grade)?.score ?? 0);
  }
}
