import { component, type Label, Widget } from '../engine';
import { PathDefine } from '../framework/loader/PathDefine';
import { AssetBaseComp } from './AssetBaseComp';

declare global {
  interface Components {
    AssetComp12: AssetComp12;
  }
}

/** Part of an item: the level below the icon. */
@component('AssetComp12')
export class AssetComp12 extends AssetBaseComp {
  static override readonly prefabPath: string = PathDefine.assetItem12;

  lvLb!: Label;

  setLv(text: string): this {
    this.lvLb.text = text;
    return this;
  }

  setFontSize(size: number): void {
    this.lvLb.fontSize = size;
  }

  setWidgetBottom(margin: number): void {
    this.node.getComponent(Widget)!.bottom = margin;
  }
}
