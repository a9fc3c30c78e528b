import { component, Sprite, Widget } from '../engine';
import { PathDefine } from '../framework/loader/PathDefine';
import { AssetBaseComp } from './AssetBaseComp';

declare global {
  interface Components {
    AssetComp0: AssetComp0;
  }
}

/** A frame above the icon. */
@component('AssetComp0')
export class AssetComp0 extends AssetBaseComp {
  static override readonly prefabPath: string = PathDefine.assetItem0;

  private sprite = (): Sprite => this.node.getComponent(Sprite)!;

  /** Without a path it is the common one; "" clears it. */
  setKuang(path: string | undefined): this {
    void this.sprite().url(this, path ?? PathDefine.commonHead.img3.fx_di_04_png.spriteFrame);
    return this;
  }

  /** By which share of the item's size the frame reaches beyond it. */
  setOutRatio(ratio?: number): this {
    const widget = this.node.getComponent(Widget);
    if (typeof ratio !== 'number' || !widget) return this;
    widget.isAbsoluteTop = widget.isAbsoluteBottom = widget.isAbsoluteLeft = widget.isAbsoluteRight = false;
    widget.top = widget.bottom = widget.left = widget.right = -ratio;
    return this;
  }
}
