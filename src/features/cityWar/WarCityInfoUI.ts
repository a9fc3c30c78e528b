import { type Button, component, type Label, type SceneNode, type Sprite } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { UIAvatarComp } from '../../ui/composite/UIAvatarComp';
import type { StateView } from '../../ui/display/StateView';

declare global {
  interface Components {
    WarCityInfoUI: WarCityInfoUI;
  }
}

@component('WarCityInfoUI')
export class WarCityInfoUI extends EntityView {
  /** 0 nobody holds it, 1 the player, 2 somebody else. */
  warState!: StateView;
  citySp!: Sprite;
  warLvLb!: Label;
  /** Gold an hour. */
  hourOpLb!: Label;
  /** It is doubled. */
  beiSp!: SceneNode;
  buffsParent!: SceneNode;
  nameLb!: Label;
  avatarComp!: UIAvatarComp;
  powerLb!: Label;
  /** The gold that waits here for the player, or that he can rob. */
  seeOpLb!: Label;
  cdGrp!: SceneNode;
  cdLb!: Label;
  btnOccupy!: Button;
  /** With the child "Label". */
  btnRob!: Button;
}
