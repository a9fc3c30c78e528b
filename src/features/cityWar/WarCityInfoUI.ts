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
  /** 0 when nobody holds the workshop, 1 for the player, 2 for another player. */
  warState!: StateView;
  citySp!: Sprite;
  warLvLb!: Label;
  /** Gold that the workshop yields an hour. */
  hourOpLb!: Label;
  /** Shown while an event doubles the gold. */
  beiSp!: SceneNode;
  buffsParent!: SceneNode;
  nameLb!: Label;
  avatarComp!: UIAvatarComp;
  powerLb!: Label;
  /** The gold that waits for the player as the holder, or that the player can rob. */
  seeOpLb!: Label;
  cdGrp!: SceneNode;
  cdLb!: Label;
  btnOccupy!: Button;
  /** Has a child "Label". */
  btnRob!: Button;
}
