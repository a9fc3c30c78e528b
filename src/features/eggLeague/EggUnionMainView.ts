import { component, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    EggUnionMainView: EggUnionMainView;
  }
}

@component('EggUnionMainView')
export class EggUnionMainView extends EntityView {
  tabNode!: SceneNode;
}
