import { type Button, component, type Label, type SceneNode } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { AssetDefaultComp } from '../../../items/AssetDefaultComp';
import type { SelectNumComp } from '../../../ui/controls/SelectNumComp';

declare global {
  interface Components {
    EquipNoteFastUpView: EquipNoteFastUpView;
  }
}

@component('EquipNoteFastUpView')
export class EquipNoteFastUpView extends EntityView {
  curAsset!: AssetDefaultComp;
  curHasLb!: Label;
  curMaxLb!: Label;
  nextAsset!: AssetDefaultComp;
  /** Parent of the number of notes that the player wants. */
  targetLayout!: SceneNode;
  targetDesLb!: Label;
  targetCurLb!: Label;
  targetMaxLb!: Label;
  selectNumComp!: SelectNumComp;
  costLayout!: SceneNode;
  upBtn!: Button;
  onClickUp?: () => void;

  override onLoad(): void {
    super.onLoad();
    this.upBtn.node.on('click', () => this.onClickUp?.());
  }
}
