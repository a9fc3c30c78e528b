import { component } from '../engine';
import { BaseComponent } from '../framework/ecs/BaseComponent';

declare global {
  interface Components {
    XiaoTimeCom: XiaoTimeCom;
  }
}

/** Calls `handler` every frame. */
@component('XiaoTimeCom')
export class XiaoTimeCom extends BaseComponent {
  handler: ((dt: number) => void) | null = null;

  override update(dt: number): void {
    this.handler?.(dt);
  }
}
