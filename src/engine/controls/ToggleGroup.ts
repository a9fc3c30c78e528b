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
  /** Whether a tap can uncheck the checked toggle. */
  allowNone = false;
  /** Called in order with the toggle that was checked; its `node.siblingIndex` tells which one it is. */
  checkEvents: EventHandler[] = [];

  get toggles(): Toggle[] {
    return this.node.children.flatMap((child) => child.getComponent('Toggle') ?? []);
  }

  /** Only for the engine. */
  tell(chosen: Toggle): void {
    EventHandler.callAll(this.checkEvents, chosen);
    if (this.valid) this.node.emit('toggle', chosen);
  }
}
