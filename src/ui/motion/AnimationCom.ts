import { component } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    AnimationCom: AnimationCom;
  }
}

/** Receives the event `animEnd` of clips whose end nobody needs to know. */
@component('AnimationCom')
export class AnimationCom extends BaseComponent {
  animEnd(): void {}
}
