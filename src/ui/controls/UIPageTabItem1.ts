import { component, type Label } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { Global } from '../../framework/hub/Global';
import type { SpriteLoader } from '../display/SpriteLoader';
import type { StateView } from '../display/StateView';
import type { RedNodeComp } from '../../navigation/RedNodeComp';

declare global {
  interface Components {
    UIPageTabItem1: UIPageTabItem1;
  }
}

/** A tab of a `UIPageTab1`. */
@component('UIPageTabItem1')
export class UIPageTabItem1 extends BaseComponent {
  /** State 1 while the tab is selected, otherwise 0. */
  rootState!: StateView;
  icon!: SpriteLoader;
  nameLb!: Label;
  redPoint: RedNodeComp | null = null;
  redPoint2: RedNodeComp | null = null;

  private isSelected = false;
  private isGray: boolean | null = null;

  setIcon(path: string): this {
    void this.icon.url(this, path);
    return this;
  }

  setName(text: string): this {
    this.nameLb.text = text;
    return this;
  }

  get selected(): boolean {
    return this.isSelected;
  }

  set selected(on: boolean) {
    if (on === this.isSelected) return;
    this.isSelected = on;
    this.rootState.CurState = on ? 1 : 0;
  }

  get gray(): boolean {
    return this.isGray ?? false;
  }

  set gray(on: boolean) {
    if (on === this.isGray) return;
    this.isGray = on;
    Global.showInColour(this.node, !on);
  }
}
