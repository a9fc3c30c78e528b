import type { Asset } from '../../base/tables';
import { component, type SceneNode } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { AssetHelp, genAssetInfoAry } from '../../items/AssetHelper';
import type { UIBraveRankNode } from './UIBraveRankNode';

declare global {
  interface Components {
    'BraveTower/UIBraveRewardItem': UIBraveRewardItem;
  }
}

const ITEM = { width: 88, height: 88 };

/** The reward for a range of places; `ranks` holds the first and the last of them. */
export interface PlaceReward {
  ranks: readonly number[];
  reward: readonly Asset[];
}

@component('BraveTower/UIBraveRewardItem')
export class UIBraveRewardItem extends BaseComponent {
  uiRank!: UIBraveRankNode;
  reward!: SceneNode;

  updateData({ ranks, reward }: PlaceReward): void {
    this.uiRank.updateRanks(ranks);
    const infos = genAssetInfoAry(reward).map((info) => info.addAnim('PreciousTx'));
    AssetHelp.HelpList.genList(this.reward, infos, true, null, ITEM);
  }
}
