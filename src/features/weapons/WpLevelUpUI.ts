import { type Button, component, type Label, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { AssetDefaultComp } from '../../items/AssetDefaultComp';
import type { StateView } from '../../ui/display/StateView';
import type { WeaponNameUI } from './widgets/WeaponNameUI';

declare global {
  interface Components {
    WpLevelUpUI: WpLevelUpUI;
  }
}

@component('WpLevelUpUI')
export class WpLevelUpUI extends EntityView {
  /** A `WeaponAttr1` for each attribute; "weapon_attr_sg" and "node_up" with "up_lb" tell of a rise. */
  attrsNode!: SceneNode;
  /** "attr0" to "attr5", each a `WeaponPAttrUI`. */
  lvAttrsNode!: SceneNode;
  costsNode!: SceneNode;
  oneStrengthBt!: Button;
  tenStrengthBt!: Button;
  goUpgradeBt!: Button;
  wpNameUI!: WeaponNameUI;
  wpIconUI!: AssetDefaultComp;
  /** On the button for several levels. */
  lbXTime!: Label;
  /** 0 it can rise, 1 only after its next grade, 2 never again. */
  state!: StateView;
  /** By one level, or by as many as can be paid, up to ten. */
  onLevelUp?: (times: 1 | 10) => void;
  onGoUpgrdeClick?: () => void;

  override onLoad(): void {
    super.onLoad();
    this.oneStrengthBt.node.on('click', () => this.onLevelUp?.(1));
    this.tenStrengthBt.node.on('click', () => this.onLevelUp?.(10));
    this.goUpgradeBt.node.on('click', () => this.onGoUpgrdeClick?.());
  }
}
