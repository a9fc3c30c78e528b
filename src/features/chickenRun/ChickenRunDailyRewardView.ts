import { component, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import { showItems } from '../../items/AssetHelper';
import type { AssetInfo } from '../../framework/hub/AssetInfo';

declare global {
  interface Components {
    ChickenRunDailyRewardView: ChickenRunDailyRewardView;
  }
}

@component('ChickenRunDailyRewardView')
export class ChickenRunDailyRewardView extends EntityView {
  /** Its children are the reward items. */
  layout!: SceneNode;

  setRewards(infos: readonly AssetInfo[]): void {
    showItems(this.layout, infos);
  }
}
