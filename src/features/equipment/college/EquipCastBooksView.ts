import type { SceneNode } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';

/** The page of one place of equipment. */
export abstract class EquipCastBooksView extends EntityView {
  /** Holds the books, each an `EquipCastBookItem`. */
  itemsNode!: SceneNode;
}
