import { type Button, component } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { CostItemComp } from '../../items/CostItemComp';
import type { ArmySettingLayout } from './ArmySettingLayout';

declare global {
  interface Components {
    ArmyCreateView: ArmyCreateView;
  }
}

@component('ArmyCreateView')
export class ArmyCreateView extends EntityView {
  settingLayout!: ArmySettingLayout;
  costItem!: CostItemComp;
  btn!: Button;
}
