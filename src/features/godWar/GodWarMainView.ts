import { component, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    GodWarMainView: GodWarMainView;
  }
}

@component('GodWarMainView')
export class GodWarMainView extends EntityView {
  /** The champion has a page of his own. */
  title!: SceneNode;
  tab!: SceneNode;
}
