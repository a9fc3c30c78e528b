import { Color, component, type Label } from '../../engine';
import { convertCount } from '../../framework/common/shortNumbers';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { genAssetInfo } from '../../items/AssetHelper';
import type { Rec } from '../../net/schema/fields';
import type { StateView } from '../../ui/display/StateView';
import { COVERED } from './GoddessDefine';
import { GoddessHelper } from './GoddessHelper';

declare global {
  interface Components {
    GoddessRewardItem: GoddessRewardItem;
  }
}

const PRECIOUS = Color.parse('#FFCF4D');
const USUAL = Color.parse('dc65ff');

/** One of the eight rewards among the current cards. */
@component('GoddessRewardItem')
export class GoddessRewardItem extends BaseComponent {
  nameLb!: Label;
  countLb!: Label;
  /** 1 when the card with this reward is turned. */
  state!: StateView;

  updateView({ id, pos }: Rec<'GoddessCard'>): void {
    const row = GoddessHelper.getPoolCardCfg(id);
    if (!this.node.active || !row?.reward[0]) return;
    const { name, num } = genAssetInfo(...row.reward[0]);
    this.nameLb.text = name;
    this.nameLb.color = row.show === 0 ? USUAL : PRECIOUS;
    this.countLb.text = `x${convertCount(num)}`;
    this.state.CurState = pos === COVERED ? 0 : 1;
  }
}
