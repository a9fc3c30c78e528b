import { component, type Toggle } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';

declare global {
  interface Components {
    AbyssProgressUI: AbyssProgressUI;
  }
}

/** Has a node for each difficulty, with a "levelLb" for the next pass. */
@component('AbyssProgressUI', { single: true })
export class AbyssProgressUI extends EntityView {
  diffNode1!: Toggle;
  diffNode2!: Toggle;
  diffNode3!: Toggle;
  diffNode4!: Toggle;
}
