import type { Label, Sprite } from '../../engine';

/** A row of a `UIAttr`. */
export interface UIAttrItem {
  showIcon?: boolean;
  attrIcon?: Sprite | null;
  attrName: Label;
  /** `attrNextValue` shows the difference between both values. */
  showAttrDis?: boolean;
  /** `attrValue` shows the next value. */
  showAttrExchange?: boolean;
  attrValue: Label;
  /** Without it the row shows no next value. */
  attrNextValue?: Label | null;
}
