import { type Button, component, type SceneNode } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { UIAvatarComp } from '../../../ui/composite/UIAvatarComp';
import { StateView } from '../../../ui/display/StateView';

declare global {
  interface Components {
    AvatarSysUI: AvatarSysUI;
  }
}

@component('AvatarSysUI')
export class AvatarSysUI extends EntityView {
  container!: SceneNode;
  /** Shows what other players will see. */
  avatarComp!: UIAvatarComp;
  btnHead!: Button;
  btnFrame!: Button;
  btnConfirm!: Button;
  btnCancel!: Button;

  mark(chosen: Button): void {
    for (const button of [this.btnHead, this.btnFrame])
      button.node.getComponent(StateView)!.CurState = button === chosen ? 1 : 0;
  }
}
