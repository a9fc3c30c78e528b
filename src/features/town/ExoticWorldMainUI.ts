import { type Button, component } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    ExoticWorldMainUI: ExoticWorldMainUI;
  }
}

@component('ExoticWorldMainUI', { single: true })
export class ExoticWorldMainUI extends EntityView {
  btnAltar!: Button;
  // What opens these two stands on their child "openTip".
  btnBeast!: Button;
  btnEquipCast!: Button;
  /** Behind it there is nothing yet. */
  btnNull2!: Button;
}
