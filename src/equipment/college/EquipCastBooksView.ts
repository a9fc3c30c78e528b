import { component, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    EquipCastBooksView: EquipCastBooksView;
  }
}

@component('EquipCastBooksView')
export class EquipCastBooksView extends EntityView {
  /** Holds the books, each an `EquipCastBookItem`. */
  itemsNode!: SceneNode;
}
