import { component, Toggle } from '../../../engine';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import { StateView } from '../../../ui/display/StateView';

declare global {
  interface Components {
    CZBtn: CZBtn;
  }
}

export enum CZBtnType {
  Charge = 0,
  VIP = 1,
}

/** The look of a tab: each type has one state for unchecked and one for checked. */
@component('CZBtn')
export class CZBtn extends BaseComponent {
  private kind = CZBtnType.Charge;

  get type(): CZBtnType {
    return this.kind;
  }

  set type(type: CZBtnType) {
    this.kind = type;
    if (this.life.loaded) this.refresh();
  }

  override onLoad(): void {
    this.node.on('toggle', this.refresh, this);
    this.refresh();
  }

  private refresh(): void {
    const isChecked = this.node.getComponent(Toggle)!.checked;
    this.node.getComponent(StateView)!.CurState = 2 * this.kind + (isChecked ? 1 : 0);
  }
}
