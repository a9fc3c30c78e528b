import { Color, component } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { getAttrDesc, getAttrDescNum, getPropIcon } from '../helpers/Attribute';
import type { AttrRecord } from './Attribute';
import type { UIAttrItem } from './UIAttrItem';

declare global {
  interface Components {
    UIAttr: UIAttr;
  }
}

/** A list of properties with a fixed number of rows. */
@component('UIAttr')
export class UIAttr extends BaseComponent {
  attrItem: UIAttrItem[] = [];

  /** Fills the rows. Rows without a property are hidden; properties without a row are not shown. */
  updateData(records: readonly AttrRecord[], sysId = -1): void {
    this.attrItem.forEach((row, i) => {
      const record = records[i];
      for (const part of [row.attrIcon, row.attrName, row.attrValue, row.attrNextValue])
        if (part) part.node.active = record !== undefined;
      if (record) this.fill(row, record, sysId);
    });
  }

  /** A hook for derived lists: the text after the property's name. */
  lastName(_record: AttrRecord): string {
    return '';
  }

  getNameColor(_record: AttrRecord): Color {
    return Color.WHITE;
  }

  getAttrColor(_record: AttrRecord): Color {
    return Color.WHITE;
  }

  getNextAttrColor(_record: AttrRecord): Color {
    return Color.WHITE;
  }

  private fill(row: UIAttrItem, record: AttrRecord, sysId: number): void {
    const { id, value, nextValue = 0 } = record;
    const { attrName, attrValue, attrNextValue: next } = row;
    if (row.showIcon) void row.attrIcon?.url(this, getPropIcon(id));
    attrName.text = getAttrDesc(id, sysId) + this.lastName(record);
    attrName.color = this.getNameColor(record);
    attrValue.text = getAttrDescNum(id, row.showAttrExchange ? nextValue : value);
    attrValue.color = this.getAttrColor(record);
    if (!next) return;
    const shown = row.showAttrDis ? nextValue - value : nextValue;
    next.node.active = shown !== 0;
    next.text = getAttrDescNum(id, shown) + (row.showAttrDis ? (shown > 0 ? '↑' : '↓') : '');
    next.color = this.getNextAttrColor(record);
  }
}
