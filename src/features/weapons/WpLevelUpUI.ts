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
  /** One `WeaponAttr1` per attribute; its "weapon_attr_sg" and "node_up" with "up_lb" show a gain. */
  attrsNode!: SceneNode;
  /** Parent of "attr0" to "attr5", each a `WeaponPAttrUI`. */
  lvAttrsNode!: SceneNode;
  costsNode!: SceneNode;
  /** The price of several levels. */
  costsForMoreNode!: SceneNode;
  oneStrengthBt!: Button;
  tenStrengthBt!: Button;
  goUpgradeBt!: Button;
  wpNameUI!: WeaponNameUI;
  wpIconUI!: AssetDefaultComp;
  /** Label of the button for several levels. */
  lbXTime!: Label;
  /** 0: levels can be raised, 1: only after the next grade, 2: all levels are reached. */
  state!: StateView;
  /** Called with 1 for one level, or 10 for as many as the player can pay for, at most ten. */
  onLevelUp?: (times: 1 | 10) => void;
  onGoUpgrdeClick?: () => void;

  override onLoad(): void {
    super.onLoad();
    this.oneStrengthBt.node.on('click', () => this.onLevelUp?.(1));
    this.tenStrengthBt.node.on('click', () => this.onLevelUp?.(10));
    this.goUpgradeBt.node.on('click', () => this.onGoUpgrdeClick?.());
  }
}
