import { ASSET } from '../../../base/ASSET';
import { type Button, component, type SceneNode } from '../../../engine';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import type { AssetDefaultComp } from '../../../items/AssetDefaultComp';
import { AssetHelp, renderAsset } from '../../../items/AssetHelper';
import type { AssetInfo } from '../../../framework/hub/AssetInfo';

declare global {
  interface Components {
    'stoneExpend/UIHeroStoneSwitchItem': UIHeroStoneSwitchItem;
  }
}

const SIZE = 120;

/** A place for a chosen stone. */
@component('stoneExpend/UIHeroStoneSwitchItem')
export class UIHeroStoneSwitchItem extends BaseComponent {
  itemNode!: SceneNode;
  btn!: Button;
  comp: AssetDefaultComp | null = null;
  _data: AssetInfo | null = null;
  onClickBtn?: (info: AssetInfo | null) => void;

  override onLoad(): void {
    this.comp = AssetHelp.createDefault(false, ASSET.stone);
    this.comp.node.setSize(SIZE, SIZE);
    this.itemNode.addChild(this.comp.node);
    this.btn.node.on('click', () => this.onClickBtn?.(this._data));
  }

  updateData(info?: AssetInfo): void {
    this._data = info ?? null;
    this.itemNode.active = info !== undefined;
    if (info) renderAsset(this.comp, info);
  }
}
