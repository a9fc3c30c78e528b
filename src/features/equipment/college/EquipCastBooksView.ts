import type { SceneNode } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';

/** The view of a tab with courses. */
export abstract class EquipCastBooksView extends EntityView {
  /** Parent of the courses, each an `EquipCastBookItem`. */
  itemsNode!: SceneNode;
}
