import { component, type SceneNode } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';

declare global {
  interface Components {
    AbyssUnlockConditionUI: AbyssUnlockConditionUI;
  }
}

@component('AbyssUnlockConditionUI', { single: true })
export class AbyssUnlockConditionUI extends EntityView {
  /** Has a child for each condition, with the nodes "mask/conditionLb" and "descLb". */
  content!: SceneNode;
  /** The bubble, placed at the tapped node. */
  dialog!: SceneNode;
}
