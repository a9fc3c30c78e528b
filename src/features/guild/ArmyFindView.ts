import { type Button, component, type EditBox } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    ArmyFindView: ArmyFindView;
  }
}

@component('ArmyFindView')
export class ArmyFindView extends EntityView {
  editBox!: EditBox;
  btn!: Button;
}
