import { component, type Label } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import type { GreyComponent } from '../display/GreyComponent';
import type { SpriteLoader } from '../display/SpriteLoader';
import type { StateView } from '../display/StateView';
import type { RedNodeComp } from '../../navigation/RedNodeComp';

declare global {
  interface Components {
    UIBtnSelected: UIBtnSelected;
  }
}

/** A button with an icon and a text that looks different while it is selected. */
@component('UIBtnSelected')
export class UIBtnSelected extends BaseComponent {
  iconLoader!: SpriteLoader;
  txt!: Label;
  stateView!: StateView;
  redPoint: RedNodeComp | null = null;
  greyComp: GreyComponent | null = null;

  private selected: boolean | null = null;

  override onLoad(): void {
    // Keeps a selection that a screen made before `onLoad`.
    if (this.selected === null) this.updateSelected(false);
  }

  updateIcon(path: string): this {
    void this.iconLoader.url(this, path);
    return this;
  }

  updateTxt(text: string): this {
    this.txt.text = text;
    return this;
  }

  updateSelected(on: boolean): void {
    if (on === this.selected) return;
    this.selected = on;
    this.stateView.CurState = on ? 1 : 0;
  }

  set grey(on: boolean) {
    if (this.greyComp) this.greyComp.enableGrey = on;
  }
}
