import { component } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { StateView } from '../../../ui/display/StateView';

declare global {
  interface Components {
    UIMathchTowerPart: UIMathchTowerPart;
  }
}

/** The view of a tower's base or roof. */
@component('UIMathchTowerPart')
export class UIMathchTowerPart extends EntityView {
  /** 0 for the hero's tower, 1 for the enemy's. */
  owner!: StateView;
}
