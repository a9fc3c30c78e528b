import type { Asset } from '../../base/tables';
import { component, type Label } from '../../engine';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import type { AssetDefaultComp } from '../../items/AssetDefaultComp';
import { genAssetInfo, onClickTipAsset, renderAsset } from '../../items/AssetHelper';

declare global {
  interface Components {
    BeastIslandLevelInfoItem: BeastIslandLevelInfoItem;
  }
}

/** Distance between a name and its chance. */
const GAP = 10;

@component('BeastIslandLevelInfoItem')
export class BeastIslandLevelInfoItem extends BaseComponent {
  head!: AssetDefaultComp;
  nameLb!: Label;
  getChanceLb!: Label;
  decLb!: Label;

  override onLoad(): void {
    this.nameLb.node.on('size-changed', this.placeChance, this);
    this.placeChance();
  }

  private placeChance(): void {
    const { x, width, anchorX } = this.nameLb.node;
    const { node } = this.getChanceLb;
    node.setPosition(x + width * (1 - anchorX) + GAP + node.width * node.anchorX, node.y);
  }

  updateView(asset: Asset, chance: number): void {
    const info = genAssetInfo(...asset);
    renderAsset(this.head, info);
    onClickTipAsset(this.head, info);
    this.nameLb.text = info.name;
    this.decLb.text = info.dec;
    const percent = `${(100 * chance).toFixed(2)}%`;
    this.getChanceLb.text = TextLanguage.getText(Strings.s1000048, percent);
  }
}
