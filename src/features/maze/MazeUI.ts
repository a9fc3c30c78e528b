import { type Button, component, type Label, type SceneNode, type Sprite } from '../../engine';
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
  itemsParent!: SceneNode;
  /** Where the player stands. */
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
  /** 1 while a set is whole. */
  lifelongBtn!: Button;
  /** Flies to its counter. */
  flyRes!: Sprite;

  /** 0 the way is not over, 1 the box waits, 2 on to the next maze, 3 the end. */
  boxState!: StateView;
  btnBox!: Button;
  btnBox2!: Button;
  btnExit!: Button;

  btnEquip!: Button;
  btnParnter!: Button;
  btnShop!: Button;
  /** Keeps taps away while the player hops, and while the next maze comes. */
  blockDiv!: SceneNode;
}
