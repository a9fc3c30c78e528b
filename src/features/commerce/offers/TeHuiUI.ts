import { component, type Label, type List, type SceneNode, type Sprite } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';

declare global {
  interface Components {
    TeHuiUI: TeHuiUI;
  }
}

@component('TeHuiUI')
export class TeHuiUI extends EntityView {
  btnDay!: SceneNode;
  btnWeek!: SceneNode;
  btnMonth!: SceneNode;
  list!: List;
  countDownLb!: Label;
  txtSp1!: Sprite;
  txtSp2!: Sprite;
}
