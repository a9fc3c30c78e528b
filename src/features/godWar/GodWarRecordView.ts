import { component, type List } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import { GodWarRecordItem } from './GodWarRecordItem';

declare global {
  interface Components {
    GodWarRecordView: GodWarRecordView;
  }
}

@component('GodWarRecordView')
export class GodWarRecordView extends EntityView {
  /** Its rows are `GodWarRecordItem`. */
  list!: List;
  listRender: (row: GodWarRecordItem, index: number) => void = () => {};
  onClickRecord: (index: number) => void = () => {};

  override onLoad(): void {
    this.list.renderEvent = (node, i) => {
      const row = node.getComponent(GodWarRecordItem)!;
      row.onClickRecord = () => this.onClickRecord(i);
      this.listRender(row, i);
    };
  }
}
