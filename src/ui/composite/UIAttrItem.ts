import type { Label, Sprite } from '../../engine';

/** A row of a `UIAttr`. */
export interface UIAttrItem {
  showIcon?: boolean;
  attrIcon?: Sprite | null;
  attrName: Label;
  /** The next label shows by how much the value changes. */
  showAttrDis?: boolean;
  /** The value label shows the next value. */
  showAttrExchange?: boolean;
  attrValue: Label;
  /** Without it the row shows no next value. */
  attrNextValue?: Label | null;
}
