import { component, type Label } from '../../../engine';
import type { PKey } from '../../../base/PKey';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import { getAttrDesc } from '../../../ui/helpers/Attribute';
import { getPropValueStr } from '../../../ui/helpers/UIPropDes';
import type { StateView } from '../../../ui/display/StateView';

declare global {
  interface Components {
    HeroPropInfoItem: HeroPropInfoItem;
  }
}

export interface PropEntry {
  key: PKey;
  value: number;
}

/** Two properties side by side. */
@component('HeroPropInfoItem')
export class HeroPropInfoItem extends BaseComponent {
  bgState!: StateView;
  nameLb1!: Label;
  valueLb1!: Label;
  nameLb2!: Label;
  valueLb2!: Label;

  updateBg(row: number): this {
    this.bgState.CurState = row % 2;
    return this;
  }

  updateItem1(entry?: PropEntry): this {
    return write(this, this.nameLb1, this.valueLb1, entry);
  }

  updateItem2(entry?: PropEntry): this {
    return write(this, this.nameLb2, this.valueLb2, entry);
  }
}

function write<T>(item: T, name: Label, value: Label, entry?: PropEntry): T {
  name.node.active = value.node.active = Boolean(entry);
  if (entry) {
    name.text = getAttrDesc(entry.key);
    value.text = getPropValueStr(entry.key, entry.value);
  }
  return item;
}
