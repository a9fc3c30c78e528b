import { type Button, component, type SceneNode } from '../../engine';
import { setLabel } from '../../framework/common/setLabel';
import type { Asset } from '../../base/tables';
import { EntityView } from '../../framework/ecs/EntityView';
import type { AssetDefaultComp } from '../../items/AssetDefaultComp';
import { setCostNodeByStandarAsset } from '../../items/CostItemComp';
import type { WashSlot } from './WeaponHelper';
import { WeaponAttr } from './widgets/WeaponAttr';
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
  /** Its child "Label" says whether a tap starts or stops the washing. */
  autoWashBt!: Button;
  wpNameUI!: WeaponNameUI;
  /** Returns false to keep the place as it was. */
  onLockTg?: (slot: number, isLocked: boolean) => boolean;
  onViewBt?: () => void;
  onWashBt?: () => void;
  onAutoWashBt?: () => void;

  override onLoad(): void {
    super.onLoad();
    for (const row of this.rows) row.onToggle = (slot, isLocked) => this.onLockTg?.(slot, isLocked) ?? false;
    this.viewBt.node.on('click', () => this.onViewBt?.());
    this.washBt.node.on('click', () => this.onWashBt?.());
    this.autoWashBt.node.on('click', () => this.onAutoWashBt?.());
  }

  private get rows(): WeaponAttr[] {
    return this.wpWashAttrs.children.map((row) => row.getComponent(WeaponAttr)!);
  }

  onRenderWeaponAttr(slots: readonly WashSlot[]): void {
    this.rows.forEach((row, i) => {
      const slot = slots[i];
      row.node.active = slot !== undefined;
      if (slot) row.onRender(slot);
    });
  }

  onRenderLock(locks: readonly number[]): void {
    this.rows.forEach((row, i) => row.onRenderSuo(locks.includes(i + 1)));
  }

  onRenderWashCost(costs: readonly Asset[]): void {
    setCostNodeByStandarAsset(this.costsNode, costs, true, true);
  }

  onRenderAutoWash(caption: string): void {
    setLabel(this.autoWashBt.node, 'Label', caption);
  }
}
