/*
 * Draws a row of reward items into a layout and gives each one a tip on click. The layout's own
 * first child serves as the pattern for further items.
 */
import { component, type SceneNode } from '../engine';
import { copyFirst, recoverUseNode } from '../framework/common/reuse';
import { EntityView } from '../framework/ecs/EntityView';
import { onClickTipAsset, renderAsset } from '../items/AssetHelper';
import type { AssetInfo } from '../items/AssetInfo';

declare global {
  interface Components {
    ChickenRunDailyRewardView: ChickenRunDailyRewardView;
  }
}

@component('ChickenRunDailyRewardView')
export class ChickenRunDailyRewardView extends EntityView {
  /** Its children are items. */
  layout!: SceneNode;

  setRewards(infos: readonly AssetInfo[]): void {
    // Picture and click handler are both set from the same index on every draw, so a reused item
    // does not keep the tip of an earlier reward.
    const draw = (item: SceneNode, i: number): void => {
      renderAsset(item, infos[i]);
      onClickTipAsset(item, infos[i]!);
    };
    recoverUseNode(this.layout, infos.length, draw, copyFirst(this.layout));
  }
}
