import type { Label, List, SceneNode } from '../../../engine';
import { EntityTickView } from '../../../framework/ecs/EntityTickView';
import { AssetHelp, genAssetInfoAry } from '../../../items/AssetHelper';
import type { Asset } from '../../../base/tables';
import { ChargeHelper } from '../ChargeHelper';

/** Height of the tabs below the gift. */
const FOOT = 84;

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
  /** The window's background, which hangs from its upper edge. */
  ground!: SceneNode;
  private height = 0;

  override onLoad(): void {
    super.onLoad();
    this.height = this.ground.height;
  }

  /** Shows the tabs and makes the window higher; a single gift needs none. */
  protected set hasTabs(on: boolean) {
    this.tabList.node.active = on;
    this.ground.height = on ? this.height : this.height - FOOT;
  }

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
