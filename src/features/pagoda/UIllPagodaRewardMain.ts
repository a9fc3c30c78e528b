import { component, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import { AssetHelp } from '../../items/AssetHelper';
import type { AssetInfo } from '../../framework/hub/AssetInfo';

declare global {
  interface Components {
    'Pagoda/UIllPagodaRewardMain': UIllPagodaRewardMain;
  }
}

const ITEM = { width: 109, height: 109 };

@component('Pagoda/UIllPagodaRewardMain')
export class UIllPagodaRewardMain extends EntityView {
  loReward!: SceneNode;

  updateData(rewards: readonly AssetInfo[]): void {
    AssetHelp.HelpList.genList(this.loReward, rewards, true, null, ITEM);
  }
}
