import { component } from '../../../engine';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    WeaponPreViewAttr: WeaponPreViewAttr;
  }
}

/** Marks a row of a layout that previews attributes. */
@component('WeaponPreViewAttr')
export class WeaponPreViewAttr extends BaseComponent {}
