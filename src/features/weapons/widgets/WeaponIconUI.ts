import { component, type Label } from '../../../engine';
import { ASSET } from '../../../base/ASSET';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import type { AssetDefaultComp } from '../../../items/AssetDefaultComp';
import { AssetRender } from '../../../items/AssetRender';
import { Weapon } from '../../../items/builders';

declare global {
  interface Components {
    WeaponIconUI: WeaponIconUI;
  }
}

/** A kind of weapon at a grade, with a text for its level. */
@component('WeaponIconUI')
export class WeaponIconUI extends BaseComponent {
  adComp!: AssetDefaultComp;
  lvLb!: Label;

  onRender(id: number, grade: number, level: string): void {
    AssetRender.Weapon.renderInEquip(this.adComp, Weapon.genO(ASSET.weapon, id, 1, grade));
    this.onRenderLv(level);
  }

  onRenderLv(level: string): void {
    this.lvLb.text = level;
  }
}
