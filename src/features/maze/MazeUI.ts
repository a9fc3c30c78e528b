import {
  type Button,
  component,
  type Label,
  type SceneNode,
  type ScrollView,
  type Sprite,
} from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { UIAvatarComp } from '../../ui/composite/UIAvatarComp';
import type { StateView } from '../../ui/display/StateView';

declare global {
  interface Components {
    MazeUI: MazeUI;
  }
}

@component('MazeUI')
export class MazeUI extends EntityView {
  mapScr!: ScrollView;
  itemsParent!: SceneNode;
  /** The player's figure on the map. */
  player!: SceneNode;
  avatar!: UIAvatarComp;
  labelTitle!: Label;
  labelReset!: Label;

  event10Icon!: Sprite;
  event11Icon!: Sprite;
  event12Icon!: Sprite;
  event10Count!: Label;
  event11Count!: Label;
  event12Count!: Label;
  /** Its state is 1 while the player has all three materials. */
  lifelongBtn!: Button;
  /** The picture of a material that flies to its counter. */
  flyRes!: Sprite;

  /** 0 the boss is not beaten, 1 the box waits, 2 the next maze is open, 3 the last maze is finished. */
  boxState!: StateView;
  btnBox!: Button;
  btnBox2!: Button;
  btnExit!: Button;

  btnEquip!: Button;
  btnParnter!: Button;
  btnShop!: Button;
  /** Blocks taps while the player hops, and while the next maze loads. */
  blockDiv!: SceneNode;
}
