import { type Button, component, type SceneNode, type Sprite } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    'RuinExplorers/UIRuinExplorersXiao': UIRuinExplorersXiao;
  }
}

@component('RuinExplorers/UIRuinExplorersXiao')
export class UIRuinExplorersXiao extends EntityView {
  /** Parent of the board. */
  xiao!: SceneNode;
  tips!: Button;
  v_btn_auto!: Button;
  ground!: Sprite;
  /** Called by the button of the prefab. */
  onClickBack: () => void = () => {};
}
