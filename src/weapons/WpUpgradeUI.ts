import { type Button, component, type Label, type SceneNode } from '../engine';
import { EntityView } from '../framework/ecs/EntityView';
import type { AssetDefaultComp } from '../items/AssetDefaultComp';
import type { StateView } from '../ui/display/StateView';
import type { WeaponItemUp } from './widgets/WeaponItemUp';
import type { WeaponNameUI } from './widgets/WeaponNameUI';

declare global {
  interface Components {
    WpUpgradeUI: WpUpgradeUI;
  }
}

@component('WpUpgradeUI')
export class WpUpgradeUI extends EntityView {
  curWeaponUp!: WeaponItemUp;
  nextWeaponUp!: WeaponItemUp;
  /** A `WeaponAttr1` for each attribute. */
  attrsNode!: SceneNode;
  /** The hero whom the player must own, and his stars. */
  conditionComp!: AssetDefaultComp;
  starLb!: Label;
  costsNode!: SceneNode;
  upgradeBt!: Button;
  wpNameUI!: WeaponNameUI;
  /** 1 at the highest grade. */
  stateView!: StateView;
}
