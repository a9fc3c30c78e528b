import { component, type List, ScrollView } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';

declare global {
  interface Components {
    HeroRecommendView: HeroRecommendView;
  }
}

/** Seconds that the rows need to reach their new positions. */
const REST = 0.1;

@component('HeroRecommendView')
export class HeroRecommendView extends EntityView {
  list!: List;

  /** Updates the list. Scrolling is disabled while rows open and close. */
  redraw(count: number): void {
    const scroll = this.list.node.getComponent(ScrollView)!;
    scroll.stop();
    scroll.enabled = false;
    this.list.numItems = count;
    this.scheduleOnce(() => (scroll.enabled = true), REST);
  }
}
