import { Component } from '../scene/Component';
import { component } from '../scene/registry';

declare global {
  interface Components {
    InputBlocker: InputBlocker;
  }
}

/** Touches on its node do not reach what lies below, even when nothing here listens. */
@component('InputBlocker')
export class InputBlocker extends Component {
  /**
   * It comes because of the last touch that has ended: one that had begun on anything else before it came goes on.
   */
  sparesOthers = false;

  override onEnable(): void {
    this.node.takesTouches = true;
  }
}
