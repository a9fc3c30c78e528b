import { type Button, component, type List } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    MainSystemListUI: MainSystemListUI;
  }
}

@component('MainSystemListUI', { single: true })
export class MainSystemListUI extends EntityView {
  /** Unfolds the list. */
  btnUp!: Button;
  /** Folds the list. */
  btnDown!: Button;
  sysList!: List;
}
