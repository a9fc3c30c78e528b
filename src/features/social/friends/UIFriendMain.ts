import { component, type SceneNode } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { UIBtnScaleType } from '../../../ui/controls/UIBtnScaleType';
import type { UIBtnTab } from '../../../ui/controls/UIBtnTab';

declare global {
  interface Components {
    'Friend/UIFriendMain': UIFriendMain;
  }
}

@component('Friend/UIFriendMain')
export class UIFriendMain extends EntityView {
  btnFriend!: UIBtnScaleType;
  btnFind!: UIBtnScaleType;
  btnReq!: UIBtnScaleType;
  btnTab!: UIBtnTab;
  /** Parent of the tabs' screens. */
  nodeContent!: SceneNode;
}
