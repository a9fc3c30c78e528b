import { component, type List } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    EquipCastPropView: EquipCastPropView;
  }
}

@component('EquipCastPropView')
export class EquipCastPropView extends EntityView {
  /** Each row is a `HeroPropItem`. */
  list!: List;
}
