import type { Label, List, SceneNode } from '../../../engine';
import { EntityTickView } from '../../../framework/ecs/EntityTickView';
import { AssetHelp, genAssetInfoAry } from '../../../items/AssetHelper';
import type { Asset } from '../../../base/tables';
import { ChargeHelper } from '../ChargeHelper';

/** One gift at a time: what it holds, its price, and tabs when there are several. */
export class GiftOfferView extends EntityTickView {
  titleLb!: Label;
  timeLb!: Label;
  vipLb!: Label;
  vipIcon!: SceneNode;
  priceLb!: Label;
  payBtn!: SceneNode;
  getBtn!: SceneNode;
  rewards!: SceneNode;
  red!: SceneNode;
  tabList!: List;

  protected showItems(items: readonly Asset[]): void {
    const infos = genAssetInfoAry(items).map((info) => info.addAnim('PreciousTx'));
    AssetHelp.HelpList.genList(this.rewards, infos, true);
  }

  /** What a purchase adds to the player's VIP points. */
  protected showVip(chargeId: number): void {
    const row = ChargeHelper.getChargeInfoById(chargeId);
    this.vipLb.text = row ? `+${row.vipExp}` : '';
    this.vipIcon.active = row !== undefined;
  }
}
