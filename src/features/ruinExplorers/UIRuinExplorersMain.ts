import { type Button, component, type Label, type SceneNode, type Sprite } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { RedNodeComp } from '../../navigation/RedNodeComp';
import type { UICommonTaskConent } from '../tasks/UICommonTaskConent';
import type { CountDownComp } from '../../ui/controls/CountDownComp';
import type { UIRuinExplorersTool } from './UIRuinExplorersTool';

declare global {
  interface Components {
    'RuinExplorers/UIRuinExplorersMain': UIRuinExplorersMain;
  }
}

@component('RuinExplorers/UIRuinExplorersMain')
export class UIRuinExplorersMain extends EntityView {
  uiTool!: UIRuinExplorersTool;
  btnShop!: Button;
  /** Contains the possible finds. */
  layout!: SceneNode;
  task!: UICommonTaskConent;
  time!: CountDownComp;
  shopRed!: RedNodeComp;
  actName!: Label;
  ground!: Sprite;
  /** The heroes before the gate. */
  diggers!: Sprite[];
}
