import { component, type List } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';

declare global {
  interface Components {
    AvatarSysTabFrameUI: AvatarSysTabFrameUI;
  }
}

@component('AvatarSysTabFrameUI')
export class AvatarSysTabFrameUI extends EntityView {
  list!: List;
}
