import { component, type Label, type List, type Sprite } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import { AssetHelp, genAssetInfoAryByAssetItem, renderAsset } from '../../items/AssetHelper';
import type { Rec } from '../../net/schema/fields';
import { ListItem } from '../../ui/controls/ListItem';
import { showDiggers } from './UIRuinExplorersInfo';

declare global {
  interface Components {
    'RuinExplorers/UIRuinExplorersResult': UIRuinExplorersResult;
  }
}

@component('RuinExplorers/UIRuinExplorersResult')
export class UIRuinExplorersResult extends EntityView {
  /** Number of boxes that all diggers have found together. */
  num!: Label;
  list!: List;
  icons: Sprite[] = [];
  nums: Label[] = [];

  updateIcon(families: readonly number[], boxs: readonly number[], num: number): void {
    showDiggers(this, this.icons, families);
    this.nums.forEach((label, i) => (label.text = String(boxs[i] ?? 0)));
    this.num.text = String(num);
  }

  updateListData(adds: readonly Rec<'AssetItem'>[]): void {
    const prizes = genAssetInfoAryByAssetItem(adds);
    this.list.tmpGenFunc = () => {
      const { node } = AssetHelp.createDefault();
      node.addComponent(ListItem);
      return node;
    };
    this.list.renderEvent = (node, i) => renderAsset(node, prizes[i]);
    this.list.numItems = prizes.length;
  }
}
