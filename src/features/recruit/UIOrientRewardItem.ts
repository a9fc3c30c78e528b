import { type Button, component } from '../../engine';
import { SysDefine } from '../../base/SysDefine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { Global } from '../../framework/hub/Global';
import type { AssetDefaultComp } from '../../items/AssetDefaultComp';
import { genAssetInfo, onClickTipAsset, renderAsset } from '../../items/AssetHelper';
import type { StateView } from '../../ui/display/StateView';
import type { OrientSlot } from './ModelOrient';

declare global {
  interface Components {
    UIOrientRewardItem: UIOrientRewardItem;
  }
}

const STATE = { empty: 0, chosen: 1, fixed: 2 };

/** A prize of the directed recruitment, fixed or chosen by the player. */
@component('UIOrientRewardItem')
export class UIOrientRewardItem extends BaseComponent {
  state!: StateView;
  item!: AssetDefaultComp;
  btnAdd!: Button;
  btnChange!: Button;
  private slot?: OrientSlot;

  override onLoad(): void {
    for (const button of [this.btnAdd, this.btnChange]) button.node.on('click', () => this.choose());
  }

  updateItem(slot: OrientSlot): void {
    this.slot = slot;
    const { isSelect, reward } = slot;
    this.state.CurState = !isSelect ? STATE.fixed : reward.length > 0 ? STATE.chosen : STATE.empty;
    if (reward.length === 0) return;
    const info = genAssetInfo(...reward).addAnim('PreciousTx');
    renderAsset(this.item, info);
    onClickTipAsset(this.item, info);
  }

  private choose(): void {
    if (!this.slot?.isSelect) return;
    Global.open(SysDefine.OrientSelectRewardEntity, this.slot);
  }
}
