import { type Button, component, type SceneNode } from '../engine';
import { EntityView } from '../framework/ecs/EntityView';
import type { AssetDefaultComp } from '../items/AssetDefaultComp';
import type { WeaponNameUI } from './widgets/WeaponNameUI';

declare global {
  interface Components {
    WpWashUI: WpWashUI;
  }
}

@component('WpWashUI')
export class WpWashUI extends EntityView {
  wpIconUI!: AssetDefaultComp;
  /** A `WeaponAttr` for each place. */
  wpWashAttrs!: SceneNode;
  costsNode!: SceneNode;
  viewBt!: Button;
  washBt!: Button;
  /** Its child "Label" says what a tap does. */
  autoWashBt!: Button;
  wpNameUI!: WeaponNameUI;
}
