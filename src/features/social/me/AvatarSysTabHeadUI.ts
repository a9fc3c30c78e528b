import { component, type List } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';

declare global {
  interface Components {
    AvatarSysTabHeadUI: AvatarSysTabHeadUI;
  }
}

@component('AvatarSysTabHeadUI')
export class AvatarSysTabHeadUI extends EntityView {
  list!: List;
}
