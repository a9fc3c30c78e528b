import { component } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { HollowOut } from '../../../ui/motion/HollowOut';

declare global {
  interface Components {
    GuideMaskView: GuideMaskView;
  }
}

@component('GuideMaskView')
export class GuideMaskView extends EntityView {
  holloOut!: HollowOut;
}
