import { component, type List } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    GodWarCrossRewardView: GodWarCrossRewardView;
  }
}

@component('GodWarCrossRewardView')
export class GodWarCrossRewardView extends EntityView {
  /** Each row has a state, a "title_bg/title" and a "layout" of items. */
  list!: List;
}
