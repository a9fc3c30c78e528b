import { component, type Toggle } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';

declare global {
  interface Components {
    AbyssProgressUI: AbyssProgressUI;
  }
}

/** One a difficulty; each has a "levelLb" for its next pass. */
@component('AbyssProgressUI', { single: true })
export class AbyssProgressUI extends EntityView {
  diffNode1!: Toggle;
  diffNode2!: Toggle;
  diffNode3!: Toggle;
  diffNode4!: Toggle;
}
