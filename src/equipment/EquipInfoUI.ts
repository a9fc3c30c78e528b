import { type Button, component, Label, type List, type SceneNode } from '../engine';
import type { PKey } from '../base/PKey';
import { EntityView } from '../framework/ecs/EntityView';
import { getAttrDesc } from '../framework/helpers/Attribute';
import type { AssetDefaultComp } from '../items/AssetDefaultComp';

declare global {
  interface Components {
    EquipInfoUI: EquipInfoUI;
  }
}

export type Property = readonly [key: PKey, value: number];

@component('EquipInfoUI')
export class EquipInfoUI extends EntityView {
  labelName!: Label;
  labelDesc!: Label;
  listAttrs!: List;
  item!: AssetDefaultComp;
  btnSell!: Button;
  btnHeC!: Button;
  btnUnload!: Button;
  btnInstead!: Button;
  btnDress!: Button;
  lbPower!: Label;

  showProperties(properties: readonly Property[]): void {
    this.listAttrs.renderEvent = (row, i) => {
      const [key, value] = properties[i]!;
      write(row, 'attrLb', getAttrDesc(key));
      write(row, 'attrValLb', `+${value}`);
    };
    this.listAttrs.numItems = properties.length;
  }
}

function write(row: SceneNode, name: string, text: string): void {
  const node = row.find(name)!;
  node.active = true;
  node.getComponent(Label)!.text = text;
}
