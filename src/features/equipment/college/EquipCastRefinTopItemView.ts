import { type Button, component } from '../../../engine';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import type { AssetDefaultComp } from '../../../items/AssetDefaultComp';
import { renderAsset } from '../../../items/AssetHelper';
import type { AssetInfo } from '../../../framework/hub/AssetInfo';

declare global {
  interface Components {
    EquipCastRefinTopItemView: EquipCastRefinTopItemView;
  }
}

/** A place for a piece that is to be refined. */
@component('EquipCastRefinTopItemView')
export class EquipCastRefinTopItemView extends BaseComponent {
  topAsset!: AssetDefaultComp;
  btn!: Button;

  /** Shows a piece, or an empty place. */
  updateData(piece: AssetInfo | undefined): void {
    this.topAsset.node.active = piece !== undefined;
    if (piece) renderAsset(this.topAsset, piece);
  }
}
