import { type Button, component, type SceneNode } from '../../engine';
import type { Asset } from '../../base/tables';
import { EntityView } from '../../framework/ecs/EntityView';
import type { AssetDefaultComp } from '../../items/AssetDefaultComp';
import { setCostNodeByStandarAsset } from '../../items/CostItemComp';
import type { AttributeLine } from './WeaponDefine';
import type { WashSlot } from './WeaponHelper';
import { WeaponAttr1 } from './widgets/WeaponAttr1';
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
  /** One `WeaponAttr1` per common attribute. */
  loAttrs!: SceneNode;
  /** One `WeaponAttr1` per washed attribute. */
  loWashAttrs!: SceneNode;
  loCost!: SceneNode;
  /** Shown instead of `loWashAttrs` if the weapon was never washed. */
  spNoWash!: SceneNode;
  btReset!: Button;
  onClickReset?: () => void;

  override onLoad(): void {
    super.onLoad();
    this.btReset.node.on('click', () => this.onClickReset?.());
  }

  onRenderAttr(lines: readonly AttributeLine[]): void {
    lines.forEach((line, i) => this.loAttrs.children[i]?.getComponent(WeaponAttr1)!.onRender(0, line));
  }

  onRenderWashAttr(slots: readonly WashSlot[]): void {
    this.loWashAttrs.active = slots.some(({ value }) => value);
    this.spNoWash.active = !this.loWashAttrs.active;
    this.loWashAttrs.children.forEach((row, i) => {
      const slot = slots[i];
      row.active = slot?.value !== undefined;
      if (slot?.value) row.getComponent(WeaponAttr1)!.onRender(0, slot.value).onRenderColor(slot.color);
    });
  }

  onRenderCost(costs: readonly Asset[]): void {
    setCostNodeByStandarAsset(this.loCost, costs, false);
  }
}
