import { component, type Label } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { UIBtnScaleType } from '../../ui/controls/UIBtnScaleType';
import { StateView } from '../../ui/display/StateView';

declare global {
  interface Components {
    ShopDetailBtn: ShopDetailBtn;
  }
}

/** The button of one shop, on a page that several shops share. */
@component('ShopDetailBtn')
export class ShopDetailBtn extends BaseComponent {
  nameLb!: Label;
  private isSelected = false;

  setName(text: string): void {
    this.nameLb.text = text;
    // The selected button has a label of its own.
    this.node.getComponent(UIBtnScaleType)?.setBtnText(text);
  }

  get select(): boolean {
    return this.isSelected;
  }

  set select(on: boolean) {
    if (on === this.isSelected || !this.enabledInHierarchy) return;
    this.isSelected = on;
    this.node.getComponent(StateView)!.CurState = on ? 1 : 0;
  }
}
