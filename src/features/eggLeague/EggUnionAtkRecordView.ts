import { component, type Label, type List } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    EggUnionAtkRecordView: EggUnionAtkRecordView;
  }
}

@component('EggUnionAtkRecordView')
export class EggUnionAtkRecordView extends EntityView {
  titleLb!: Label;
  /** Each row is a label. */
  list!: List;

  setTitle(text: string): void {
    this.titleLb.text = text;
  }
}
