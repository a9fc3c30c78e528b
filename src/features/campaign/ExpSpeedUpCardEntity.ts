import { ASSET } from '../../base/ASSET';
import { SysDefine } from '../../base/SysDefine';
import { ChargeHelper } from '../commerce/ChargeHelper';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { Global } from '../../framework/hub/Global';
import { PathDefine } from '../../framework/loader/PathDefine';
import { AssetHelp, genAssetInfo, genAssetInfoAry } from '../../items/AssetHelper';
import type { ExpSpeedUpCardUI } from './ExpSpeedUpCardUI';
import { buyHangUpCard, hangUpCard } from './speedUps';

/** Sells the card for more speed-ups of idle time. */
@BindSys(SysDefine.ExpSpeedUpCard)
@regClassNameSign('ExpSpeedUpCardEntity')
export class ExpSpeedUpCardEntity extends Entity<ExpSpeedUpCardUI> {
  override prefabPath = PathDefine.uiHead.mlineAbyss.expSpeedUpCard_prefab;

  override onInit(): void {
    const { view } = this;
    const { speedUpFree = 0, speedUpPay = 0, chargeId = 0, reward = [] } = hangUpCard() ?? {};
    view.descLb.text = TextLanguage.getText(Strings.s500036, speedUpFree, speedUpPay);
    view.priceLb.text = Global.getPriceText(chargeId);
    AssetHelp.HelpList.genList(view.content, genAssetInfoAry(reward), true);
    void view.rewardSp.url(this, genAssetInfo(ASSET.vipExp, 1).iconUrl);
    view.rewardLb.text = String(ChargeHelper.getChargeInfoById(chargeId)?.vipExp ?? 0);
    view.btnPrice.node.on('click', () => this.onBuy(), this);
  }

  private onBuy(): void {
    buyHangUpCard();
    this.dispose();
  }
}
