import type { Asset } from '../../../base/tables';
import { type Button, component, type RichText, type SceneNode, type Toggle } from '../../../engine';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import { AssetHelp, genAssetInfoAry } from '../../../items/AssetHelper';

declare global {
  interface Components {
    PTaskUI: PTaskUI;
  }
}

export interface PTaskState {
  /** Replaces the text of the prefab. */
  RT1?: string;
  openCall: () => void;
  rewards?: readonly Asset[];
  /** Called with the new state of the tick box. */
  toggleCall?: (isTicked: boolean) => void;
}

const ITEM = { width: 90, height: 90 };

/** The view of a platform's offer: text, rewards and a button. */
@component('PTaskUI')
export class PTaskUI extends BaseComponent {
  btOpen!: Button;
  toTip: Toggle | null = null;
  rtDec1!: RichText;
  rtDec2: RichText | null = null;
  loRewards: SceneNode | null = null;

  private state?: PTaskState;

  override onLoad(): void {
    this.btOpen.node.on('click', () => this.state?.openCall(), this);
    const { toTip } = this;
    toTip?.node.on('toggle', () => this.state?.toggleCall?.(toTip.checked), this);
  }

  updateView(state: PTaskState): void {
    this.state = state;
    const { RT1, rewards = [] } = state;
    if (RT1) this.rtDec1.text = RT1;
    if (!this.loRewards) return;
    this.loRewards.active = rewards.length > 0;
    AssetHelp.HelpList.genList(this.loRewards, genAssetInfoAry(rewards), true, null, ITEM);
  }
}
