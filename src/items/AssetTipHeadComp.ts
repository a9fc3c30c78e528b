import { Color, component, type Label } from '../engine';
import { Strings } from '../framework/common/Strings';
import { TextLanguage } from '../framework/common/TextLanguage';
import { BaseComponent } from '../framework/ecs/BaseComponent';
import { LQualityColor } from '../framework/hub/GameDefine';
import { AssetComp1 } from './AssetComp1';
import type { AssetDefaultComp } from './AssetDefaultComp';
import { AssetHelp, assetInfoToNums, renderAsset } from './AssetHelper';
import type { AssetInfo } from '../framework/hub/AssetInfo';
import { inBagPage } from './BagHelper';

declare global {
  interface Components {
    AssetTipHeadComp: AssetTipHeadComp;
  }
}

/** Shows an item with its name and the amount that the player owns. */
@component('AssetTipHeadComp')
export class AssetTipHeadComp extends BaseComponent {
  assetDefault!: AssetDefaultComp;
  lbName!: Label;
  lbNum!: Label;

  onRender(info: AssetInfo): void {
    const { assetDefault, lbName, lbNum } = this;
    renderAsset(assetDefault, info);
    const amount = assetDefault.getComp(AssetComp1);
    if (amount) amount.node.active = false;
    lbName.text = info.name;
    lbName.color = Color.parse(LQualityColor[info.quality] ?? '#FFFFFF');
    const isKept = inBagPage(...assetInfoToNums(info)) >= 0;
    const owned = isKept ? AssetHelp.getAssetHasText(info.proId, info.subId, 0) : '';
    lbNum.text = isKept ? TextLanguage.getText(Strings.s70016) + owned : '';
  }
}
