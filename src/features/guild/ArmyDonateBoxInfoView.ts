import type { Asset } from '../../base/tables';
import { component, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import { AssetHelp, genAssetInfoAry } from '../../items/AssetHelper';

declare global {
  interface Components {
    ArmyDonateBoxInfoView: ArmyDonateBoxInfoView;
  }
}

@component('ArmyDonateBoxInfoView')
export class ArmyDonateBoxInfoView extends EntityView {
  rewardsNode!: SceneNode;

  updateReward(rewards: readonly Asset[]): void {
    const { height } = this.rewardsNode;
    const size = { width: height, height };
    AssetHelp.HelpList.genList(this.rewardsNode, genAssetInfoAry(rewards), true, null, size);
  }
}
