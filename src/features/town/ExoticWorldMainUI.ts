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
  // Their child "openTip" says what opens these two buildings.
  btnBeast!: Button;
  btnEquipCast!: Button;
  /** This building has no function yet. */
  btnNull2!: Button;
}
