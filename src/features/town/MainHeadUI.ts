import { type Button, component, type Label } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { UIAvatarComp } from '../../ui/composite/UIAvatarComp';

declare global {
  interface Components {
    MainHeadUI: MainHeadUI;
  }
}

@component('MainHeadUI', { single: true })
export class MainHeadUI extends EntityView {
  avatarComp!: UIAvatarComp;
  powerLb!: Label;
  levelLb!: Label;
  vipLb!: Label;
  btnVip!: Button;
}
