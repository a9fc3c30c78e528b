import { component, type List } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    GodWarRewardView: GodWarRewardView;
  }
}

@component('GodWarRewardView')
export class GodWarRewardView extends EntityView {
  /** Its rows are `GodWarRewardItem`. */
  list!: List;
}
