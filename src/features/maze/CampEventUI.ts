import { type Button, component, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    CampEventUI: CampEventUI;
  }
}

/** Each hero has a button, an item below "bg" and the power below "cm_di_01". */
@component('CampEventUI')
export class CampEventUI extends EntityView {
  heroItem1!: SceneNode;
  heroItem2!: SceneNode;
  heroItem3!: SceneNode;
  btnCheck!: Button;
}
