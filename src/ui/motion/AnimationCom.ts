import { component } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    AnimationCom: AnimationCom;
  }
}

/** Takes the event `animEnd` of clips that have nobody to tell. */
@component('AnimationCom')
export class AnimationCom extends BaseComponent {
  animEnd(): void {}
}
