import { component, type Label } from '../../engine';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { genAssetInfoAry } from '../../items/AssetHelper';
import type { AssetShowList } from '../../items/AssetShowList';
import type { BeastIslandDiff } from './BeastIslandDiff';
import { BeastIslandHelper } from './BeastIslandHelper';

declare global {
  interface Components {
    BeastIslandDiffItem: BeastIslandDiffItem;
  }
}

/** A difficulty level and its rewards. */
@component('BeastIslandDiffItem')
export class BeastIslandDiffItem extends BaseComponent {
  diff!: BeastIslandDiff;
  titleLb!: Label;
  rewardList!: AssetShowList;

  updateView(difficulty: number, isNext: boolean): void {
    if (!this.node.activeInHierarchy) return;
    this.diff.updateDiff(difficulty);
    this.titleLb.text = TextLanguage.getText(isNext ? Strings.s1000010 : Strings.s1000009);
    this.rewardList.setListNum(genAssetInfoAry(BeastIslandHelper.getDiffCfg(difficulty)?.hang_reward));
  }
}
