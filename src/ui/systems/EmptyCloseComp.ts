import { component, type EventHandler, type SceneNode } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    EmptyCloseComp: EmptyCloseComp;
  }
}

/** Stands on the root of a screen's prefab: a tap beside the content closes the screen. */
@component('EmptyCloseComp')
export class EmptyCloseComp extends BaseComponent {
  /** The content; without it any tap closes. */
  allowClickRect: SceneNode | null = null;
  /** Called instead of closing, each with the touch. */
  clickEvents: EventHandler[] = [];
}
