import { component, type Label, type SceneNode } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { AssetHelp, genAssetInfoAryByAssetItem } from '../../items/AssetHelper';
import type { Rec } from '../../net/schema/fields';

declare global {
  interface Components {
    UIRecruitContinuousItem: UIRecruitContinuousItem;
  }
}

/** The ten heroes of one round. */
@component('UIRecruitContinuousItem')
export class UIRecruitContinuousItem extends BaseComponent {
  labelIndex!: Label;
  heroNode!: SceneNode;

  updateItem(round: number, heroes: readonly Rec<'AssetItem'>[]): void {
    this.labelIndex.text = `${round}`;
    AssetHelp.HelpList.genList(this.heroNode, genAssetInfoAryByAssetItem(heroes), true);
  }
}
