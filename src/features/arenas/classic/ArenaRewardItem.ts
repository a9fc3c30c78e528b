import type { ArenaRewardRow, Asset } from '../../../base/tables';
import { component, type SceneNode } from '../../../engine';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import { genAssetInfoAry, showItems } from '../../../items/AssetHelper';
import type { RankNumComp } from '../../../ui/composite/RankNumComp';
import type { StateView } from '../../../ui/display/StateView';

declare global {
  interface Components {
    ArenaRewardItem: ArenaRewardItem;
  }
}

const MEDALS = 3;

/** The rewards for one place, or for a range of places. */
@component('ArenaRewardItem')
export class ArenaRewardItem extends BaseComponent {
  rankNum!: RankNumComp;
  /** Holds the items. */
  layout!: SceneNode;
  /** 0 to 2 for the first three, else 3. */
  state!: StateView;

  updateView(rank: ArenaRewardRow['rank'], rewards: readonly Asset[]): void {
    this.rankNum.updateNum(rank);
    const [first, last] = typeof rank === 'number' ? [rank, rank] : rank;
    this.state.CurState = first === last && first >= 1 && first <= MEDALS ? first - 1 : MEDALS;
    showItems(this.layout, genAssetInfoAry(rewards));
  }
}
