import { Color, component, Label, type List, type SceneNode } from '../engine';
import { Strings } from '../framework/common/Strings';
import { TextLanguage } from '../framework/common/TextLanguage';
import { EntityView } from '../framework/ecs/EntityView';
import { getAttrDesc, getAttrDescNum } from '../ui/helpers/Attribute';
import { SysDefine } from '../base/SysDefine';
import type { Access } from './accessOf';
import type { AssetDefaultComp } from './AssetDefaultComp';

declare global {
  interface Components {
    AccessTipUI: AccessTipUI;
  }
}

@component('AccessTipUI')
export class AccessTipUI extends EntityView {
  listWay!: List;
  /** A node that is shown if there is no way to get the item now. */
  nothing!: SceneNode;
  nameLb!: Label;
  countLb!: Label;
  descLb!: Label;
  defalutItem!: AssetDefaultComp;
  lbWashDec!: Label;
  /** Shown only for weapons: the properties that they add. */
  nodeWp!: SceneNode;

  onRender({ name, colour, dec, count }: Access): void {
    this.nameLb.text = name;
    this.nameLb.color = Color.parse(colour);
    this.descLb.text = dec;
    this.countLb.text = count;
  }

  onRenderWeapon(attributes: readonly { id: number; value: number }[]): void {
    this.nodeWp.active = true;
    attributes.forEach(({ id, value }, i) => {
      const row = this.nodeWp.find(`attr${i + 1}`);
      const write = (name: string, text: string): void => {
        const words = row?.find(name)?.getComponent(Label);
        if (words) words.text = text;
      };
      write('attr1', getAttrDesc(id, SysDefine.S29));
      write('attr2', getAttrDescNum(id, value));
    });
    this.lbWashDec.text = TextLanguage.getText(Strings.s300060);
  }
}
