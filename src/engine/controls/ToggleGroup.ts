import { Component } from '../scene/Component';
import { EventHandler } from '../scene/EventHandler';
import { component } from '../scene/registry';
import type { Toggle } from './Toggle';

declare global {
  interface Components {
    ToggleGroup: ToggleGroup;
  }
}

/** Lets only one of the toggles on its node's children be checked. */
@component('ToggleGroup', { copies: ['allowNone', 'checkEvents'] })
export class ToggleGroup extends Component {
  /** Whether a tap can uncheck the one that is checked. */
  allowNone = false;
  /** Called in order for the toggle that was chosen; its `node.siblingIndex` says which it is. */
  checkEvents: EventHandler[] = [];

  get toggles(): Toggle[] {
    return this.node.children.flatMap((child) => child.getComponent('Toggle') ?? []);
  }

  /** The layer's own. */
  tell(chosen: Toggle): void {
    EventHandler.callAll(this.checkEvents, chosen);
    if (this.valid) this.node.emit('toggle', chosen);
  }
}
