import { type Button, component, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    EquipEventUI: EquipEventUI;
  }
}

/** Each find has a button, two states and a child "img_sel", which marks the chosen one. */
@component('EquipEventUI')
export class EquipEventUI extends EntityView {
  equipItem1!: SceneNode;
  equipItem2!: SceneNode;
  equipItem3!: SceneNode;
  btnCheck!: Button;
}
