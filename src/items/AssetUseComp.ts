import { type Button, component, type Label } from '../engine';
import { EntityView } from '../framework/ecs/EntityView';
import type { StateView } from '../ui/display/StateView';
import type { AssetInfo } from '../framework/hub/AssetInfo';
import type { AssetTipHeadComp } from './AssetTipHeadComp';

declare global {
  interface Components {
    AssetUseComp: AssetUseComp;
  }
}

/** The buttons that are shown. */
enum Ways {
  sale = 0,
  use = 1,
  both = 2,
}

@component('AssetUseComp')
export class AssetUseComp extends EntityView {
  assetDefault!: AssetTipHeadComp;
  decLabel!: Label;
  saleBtn!: Button;
  useBtn!: Button;
  stateView!: StateView;
  useListener?: () => void;
  saleListener?: () => void;

  override onLoad(): void {
    super.onLoad();
    this.useBtn.node.on('click', () => this.useListener?.());
    this.saleBtn.node.on('click', () => this.saleListener?.());
  }

  /** Shows the buttons. `use` enables the use button even if it is an empty list. */
  setShowState(use?: readonly number[] | null, sale?: readonly number[] | null): void {
    const isSold = Boolean(sale?.length);
    this.stateView.CurState = isSold ? (use ? Ways.both : Ways.sale) : Ways.use;
  }

  setResInfo(info: AssetInfo): void {
    this.decLabel.text = info.dec;
    this.assetDefault.onRender(info);
  }
}
