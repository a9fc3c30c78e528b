import { component, type List } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';

declare global {
  interface Components {
    HeroReplaceMainView: HeroReplaceMainView;
  }
}

@component('HeroReplaceMainView')
export class HeroReplaceMainView extends EntityView {
  /** Each row has the children "buy", "cost" and "target". */
  list!: List;
}
