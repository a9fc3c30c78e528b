import { component, HorizontalAlign, type Label } from '../engine';
import { convertCount } from '../framework/common/shortNumbers';
import { format } from '../framework/common/format';
import { PathDefine } from '../framework/loader/PathDefine';
import { AssetBaseComp } from './AssetBaseComp';

declare global {
  interface Components {
    AssetComp1: AssetComp1;
  }
}

/** Part of an item: the amount. */
@component('AssetComp1')
export class AssetComp1 extends AssetBaseComp {
  static override readonly prefabPath: string = PathDefine.assetItem1;

  label!: Label;

  /** Writes the amount; 0 and 1 are not shown. With a pattern such as "LV.{0}" it is a level, in the middle. */
  updateNum(num = 0, pattern?: string): void {
    const count = convertCount(num);
    this.label.horizontalAlign = pattern ? HorizontalAlign.CENTER : HorizontalAlign.RIGHT;
    this.label.text = pattern ? format(pattern, count) : num < 2 ? '' : count;
  }
}
