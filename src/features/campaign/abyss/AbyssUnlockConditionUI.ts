import { component, type SceneNode } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';

declare global {
  interface Components {
    AbyssUnlockConditionUI: AbyssUnlockConditionUI;
  }
}

@component('AbyssUnlockConditionUI', { single: true })
export class AbyssUnlockConditionUI extends EntityView {
  /** Its children are the conditions, with "mask/conditionLb" and "descLb". */
  content!: SceneNode;
  /** Stands at what it explains. */
  dialog!: SceneNode;
}
