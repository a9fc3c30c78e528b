import { component } from '../engine';
import { BaseComponent } from '../framework/ecs/BaseComponent';

declare global {
  interface Components {
    RedNodeComp: RedNodeComp;
  }
}

/** The red dot on its node: shown while there is something new under its key. Nothing is counted so far. */
@component('RedNodeComp')
export class RedNodeComp extends BaseComponent {
  override onLoad(): void {
    this.node.active = false;
  }

  setRedName(_key: string): void {}

  setRedFormatName(_key: string, ..._values: (number | string)[]): void {}
}
