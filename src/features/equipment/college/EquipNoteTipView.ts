import { type Button, Color, component, type Label } from '../../../engine';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { AssetDefaultComp } from '../../../items/AssetDefaultComp';
import type { StateView } from '../../../ui/display/StateView';

declare global {
  interface Components {
    EquipNoteTipView: EquipNoteTipView;
  }
}

@component('EquipNoteTipView')
export class EquipNoteTipView extends EntityView {
  /** 1 if the note cannot be made from others. */
  state!: StateView;
  asset!: AssetDefaultComp;
  nameLb!: Label;
  hasLb!: Label;
  desLb!: Label;
  combineBtn!: Button;
  getBtn!: Button;
  onClickCombine?: () => void;
  onClickGet?: () => void;

  override onLoad(): void {
    super.onLoad();
    this.combineBtn.node.on('click', () => this.onClickCombine?.());
    this.getBtn.node.on('click', () => this.onClickGet?.());
  }

  setState(state: 0 | 1): this {
    this.state.CurState = state;
    return this;
  }

  setName(name: string): this {
    this.nameLb.text = name;
    return this;
  }

  setNameClr(colour: string): this {
    this.nameLb.color = Color.parse(colour);
    return this;
  }

  setHas(count: number): this {
    this.hasLb.text = TextLanguage.getText(Strings.s2260013, count);
    return this;
  }

  setDes(text: string): this {
    this.desLb.text = text;
    return this;
  }
}
