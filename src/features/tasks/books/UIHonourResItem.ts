import type { Asset } from '../../../base/tables';
import { component, type SceneNode } from '../../../engine';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import type { AssetDefaultComp } from '../../../items/AssetDefaultComp';
import { genAssetInfo, onClickTipAsset, renderAsset } from '../../../items/AssetHelper';
import type { StateView } from '../../../ui/display/StateView';
import type { RowState } from './HankbookDefine';

declare global {
  interface Components {
    'Honour/UIHonourResItem': UIHonourResItem;
  }
}

/** The cell of one reward in a book. */
@component('Honour/UIHonourResItem')
export class UIHonourResItem extends BaseComponent {
  defasset!: AssetDefaultComp;
  stateView!: StateView;
  nodeParent!: SceneNode;

  updateData(asset: Asset | undefined, state: RowState): void {
    this.nodeParent.active = Boolean(asset?.length);
    if (!asset?.length) return;
    const info = genAssetInfo(...asset).addAnim('PreciousTx');
    renderAsset(this.defasset, info);
    onClickTipAsset(this.defasset, info);
    this.stateView.CurState = state;
  }
}
