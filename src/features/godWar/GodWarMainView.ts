import { component, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    GodWarMainView: GodWarMainView;
  }
}

@component('GodWarMainView')
export class GodWarMainView extends EntityView {
  /** Hidden on the champion's page, which has its own title. */
  title!: SceneNode;
  tab!: SceneNode;
}
