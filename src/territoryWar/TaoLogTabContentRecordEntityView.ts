/*
 * Declares a view that holds one list and registers it as a component under its class name,
 * without logic.
 */
import { component, type List } from '../engine';
import { EntityView } from '../framework/ecs/EntityView';

declare global {
  interface Components {
    TaoLogTabContentRecordEntityView: TaoLogTabContentRecordEntityView;
  }
}

@component('TaoLogTabContentRecordEntityView')
export class TaoLogTabContentRecordEntityView extends EntityView {
  v_list_list_!: List;
}
