import { Button, component, type Label, type SceneNode } from '../../../engine';
import { copyFirst, recoverUseNode } from '../../../framework/common/reuse';
import { EntityView } from '../../../framework/ecs/EntityView';
import { AssetDefaultComp } from '../../../items/AssetDefaultComp';
import type { SelectNumComp } from '../../../ui/controls/SelectNumComp';

declare global {
  interface Components {
    EquipCastBookUpView: EquipCastBookUpView;
  }
}

@component('EquipCastBookUpView')
export class EquipCastBookUpView extends EntityView {
  /** The notes used up, and the note made. */
  curAsset!: AssetDefaultComp;
  nextAsset!: AssetDefaultComp;
  /** Number of notes that the player has, and that one better note needs. */
  numLb!: Label;
  /** Notes that can be made, all copies of the first child. */
  layout!: SceneNode;
  selectNum!: SelectNumComp;
  costLayout!: SceneNode;
  confirmBtn!: Button;
  onClickConfirm?: () => void;
  layoutRender?: (item: AssetDefaultComp, index: number) => void;
  layoutSelector?: (index: number) => void;

  override onLoad(): void {
    super.onLoad();
    this.confirmBtn.node.on('click', () => this.onClickConfirm?.());
  }

  setBookNum(count: number): void {
    const draw = (row: SceneNode, i: number): void => {
      this.layoutRender?.(row.getComponent(AssetDefaultComp)!, i);
      if (!row.getComponent(Button)) row.addComponent(Button);
      row.off('click');
      row.on('click', () => this.layoutSelector?.(i));
    };
    recoverUseNode(this.layout, count, draw, copyFirst(this.layout));
  }
}
