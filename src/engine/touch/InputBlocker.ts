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
  override onEnable(): void {
    this.node.takesTouches = true;
  }
}
