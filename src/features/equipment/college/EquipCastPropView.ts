import { component, type List } from '../../../engine';
import type { PKey } from '../../../base/PKey';
import { EntityView } from '../../../framework/ecs/EntityView';
import { getPropValueStr } from '../../../ui/helpers/UIPropDes';
import { HeroPropItem } from '../../heroes/widgets/HeroPropItem';

declare global {
  interface Components {
    EquipCastPropView: EquipCastPropView;
  }
}

export interface PropRow {
  pKey: PKey;
  value: number;
}

@component('EquipCastPropView')
export class EquipCastPropView extends EntityView {
  /** Rows of `HeroPropItem`. */
  list!: List;
  listDataProvider?: (index: number) => PropRow;

  override onLoad(): void {
    super.onLoad();
    this.list.renderEvent = (row, i) => {
      const { pKey, value } = this.listDataProvider!(i);
      row.getComponent(HeroPropItem)!.updateView(pKey, getPropValueStr(pKey, value));
    };
  }

  updateList(count: number): void {
    this.list.numItems = count;
  }
}
