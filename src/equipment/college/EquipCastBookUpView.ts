import { type Button, component, type Label, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { AssetDefaultComp } from '../../items/AssetDefaultComp';
import type { SelectNumComp } from '../../ui/controls/SelectNumComp';

declare global {
  interface Components {
    EquipCastBookUpView: EquipCastBookUpView;
  }
}

@component('EquipCastBookUpView')
export class EquipCastBookUpView extends EntityView {
  /** What goes in, and what comes out. */
  curAsset!: AssetDefaultComp;
  nextAsset!: AssetDefaultComp;
  /** Held and needed of what goes in. */
  numLb!: Label;
  /** The notes that can be made; the first child is the pattern of all. */
  layout!: SceneNode;
  selectNum!: SelectNumComp;
  costLayout!: SceneNode;
  confirmBtn!: Button;
}
