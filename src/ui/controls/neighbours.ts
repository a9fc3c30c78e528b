import { component } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';

/*
 * The little that controls need of the red dots, whose own folder is still to come and will be imported in its place.
 */

declare global {
  interface Components {
    RedNodeComp: RedNodeComp;
  }
}

enum Keys {
  finger = 63,
}

/** The names of the dots, by number. */
export const Red = { keys: Keys, getRedName: (key: Keys): string => Keys[key] ?? '' };

/** The red dot on its node: shown while there is something new under its key. Nothing is counted so far. */
@component('RedNodeComp')
export class RedNodeComp extends BaseComponent {
  override onLoad(): void {
    this.node.active = false;
  }

  setRedName(_key: string): void {}

  setRedFormatName(_key: string, ..._values: (number | string)[]): void {}
}
