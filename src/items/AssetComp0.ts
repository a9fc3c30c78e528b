import { component, Sprite, Widget } from '../engine';
import { PathDefine } from '../framework/loader/PathDefine';
import { AssetBaseComp } from './AssetBaseComp';

declare global {
  interface Components {
    AssetComp0: AssetComp0;
  }
}

/** Part of an item: a frame above the icon. */
@component('AssetComp0')
export class AssetComp0 extends AssetBaseComp {
  static override readonly prefabPath: string = PathDefine.assetItem0;

  private sprite = (): Sprite => this.node.getComponent(Sprite)!;

  /** Shows the frame at the path; undefined shows the common frame, "" none. */
  setKuang(path: string | undefined): this {
    void this.sprite().url(this, path ?? PathDefine.commonHead.img3.fx_di_04_png.spriteFrame);
    return this;
  }

  /** How far the frame extends beyond the item, as a share of the item's size. */
  setOutRatio(ratio?: number): this {
    const widget = this.node.getComponent(Widget);
    if (typeof ratio !== 'number' || !widget) return this;
    widget.isAbsoluteTop = widget.isAbsoluteBottom = widget.isAbsoluteLeft = widget.isAbsoluteRight = false;
    widget.top = widget.bottom = widget.left = widget.right = -ratio;
    return this;
  }
}
