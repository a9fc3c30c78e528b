import { component, type EventHandler, type SceneNode } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    EmptyCloseComp: EmptyCloseComp;
  }
}

/** On the root of a screen's prefab: a tap outside the content closes the screen. */
@component('EmptyCloseComp')
export class EmptyCloseComp extends BaseComponent {
  /** The content; if null, a tap anywhere closes the screen. */
  allowClickRect: SceneNode | null = null;
  /** Called with the touch instead of closing the screen. */
  clickEvents: EventHandler[] = [];
}
