import { component, type RichText, type Sprite } from '../../../engine';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import { StateView } from '../../../ui/display/StateView';

declare global {
  interface Components {
    VipDecUI: VipDecUI;
  }
}

/** How a right compares with the level below. */
export enum RightState {
  new = 0,
  raised = 1,
  same = 2,
}

/** A right in the list of a VIP level. */
@component('VipDecUI')
export class VipDecUI extends BaseComponent {
  rtDec!: RichText;
  spIcon!: Sprite;
  /** Alternates the background from row to row. */
  indexState!: StateView;

  show(text: string, state: RightState, index: number): void {
    this.rtDec.text = text;
    this.node.getComponent(StateView)!.CurState = state;
    this.indexState.CurState = index % 2;
  }
}
