import { Component } from '../scene/Component';
import { component } from '../scene/registry';

declare global {
  interface Components {
    InputBlocker: InputBlocker;
  }
}

/** Keeps touches on its node from the nodes below, even when the node has no listeners. */
@component('InputBlocker')
export class InputBlocker extends Component {
  /** True for a blocker that appears as a result of the last tap: touches that had begun on other nodes continue. */
  sparesOthers = false;

  override onEnable(): void {
    this.node.takesTouches = true;
  }
}
