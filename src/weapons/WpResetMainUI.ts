import { type Button, component, type SceneNode } from '../engine';
import { EntityView } from '../framework/ecs/EntityView';
import type { AssetDefaultComp } from '../items/AssetDefaultComp';
import type { WeaponNameUI } from './widgets/WeaponNameUI';

declare global {
  interface Components {
    WpResetMainUI: WpResetMainUI;
  }
}

@component('WpResetMainUI')
export class WpResetMainUI extends EntityView {
  wpIconUI!: AssetDefaultComp;
  wpNameUI!: WeaponNameUI;
  /** A `WeaponAttr1` for each attribute that has levels. */
  loAttrs!: SceneNode;
  /** The same for each place that washing fills. */
  loWashAttrs!: SceneNode;
  loCost!: SceneNode;
  /** In place of them when it was never washed. */
  spNoWash!: SceneNode;
  btReset!: Button;
}
