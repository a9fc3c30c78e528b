import { component, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    GodWarCrossView: GodWarCrossView;
  }
}

@component('GodWarCrossView')
export class GodWarCrossView extends EntityView {
  tabNode!: SceneNode;
}
