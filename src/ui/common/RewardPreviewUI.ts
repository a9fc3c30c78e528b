import { type Button, component, type Label, type Layout, type SceneNode } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import type { AssetShowList } from '../../items/AssetShowList';

declare global {
  interface Components {
    RewardPreviewUI: RewardPreviewUI;
  }
}

@component('RewardPreviewUI')
export class RewardPreviewUI extends BaseComponent {
  listRewards!: AssetShowList;
  btnConfirm!: Button;
  labelTitle!: Label;
  /** The panel, whose height follows the number of rows. */
  nodeTransform!: SceneNode;
  /** The layout of the items; its cells tell the height of a row. */
  contentLayout!: Layout;

  private height = 0;

  override onLoad(): void {
    this.height = this.nodeTransform.height;
  }

  /** Makes the panel one row higher than normal, or sets it back. */
  setIsHigh(on: boolean): void {
    const { cellSize, spacingY } = this.contentLayout;
    this.nodeTransform.height = this.height + (on ? cellSize.y + spacingY : 0);
  }
}
