import { ASSET } from '../../base/ASSET';
import { type Button, component, type Label } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { genAssetInfo } from '../../items/AssetHelper';
import type { CostItemComp } from '../../items/CostItemComp';
import { UtilUI } from '../../ui/composite/UtilUI';
import type { StateView } from '../../ui/display/StateView';
import { DonateError, DonateType } from './ArmyDefine';
import { ArmyHelper } from './ArmyHelper';

declare global {
  interface Components {
    ArmyDonateItem: ArmyDonateItem;
  }
}

/** One of the kinds of donations. */
@component('ArmyDonateItem')
export class ArmyDonateItem extends BaseComponent {
  /** One state for each kind. */
  state!: StateView;
  /** 0 possible, 1 already made today, 2 the player's VIP level is too low. */
  rewardState!: StateView;
  scoreLb!: Label;
  expLb!: Label;
  contributeLb!: Label;
  armyCoinNameLb!: Label;
  armyCoinLb!: Label;
  costItem!: CostItemComp;
  btn!: Button;

  clickDonate(): void {}

  override onLoad(): void {
    this.btn.node.on('click', () => this.clickDonate());
  }

  updateType(kind: DonateType): void {
    const row = ArmyHelper.getDonateCfg(kind);
    if (!row) return;
    this.state.CurState = kind - 1;
    if (kind !== DonateType.Normal) this.costItem.updateAsset([ASSET.diamond, row.cost]);
    this.scoreLb.text = String(row.point);
    this.expLb.text = String(row.rewardExp);
    this.contributeLb.text = String(row.contribute);
    const reward = genAssetInfo(...row.reward);
    this.armyCoinNameLb.text = reward.name;
    this.armyCoinLb.text = String(reward.num);
  }

  /** A kind that is not possible is grey; a tap tells why. */
  updateRewardState(errors: number): void {
    UtilUI.showUsable(this.btn.node, errors === DonateError.None);
    if (errors === DonateError.None) this.rewardState.CurState = 0;
    else this.rewardState.CurState = errors & DonateError.Count ? 1 : 2;
  }
}
