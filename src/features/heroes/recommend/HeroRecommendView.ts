import { component, type List, ScrollView } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';

declare global {
  interface Components {
    HeroRecommendView: HeroRecommendView;
  }
}

/** Seconds in which rows find their new places. */
const REST = 0.1;

@component('HeroRecommendView')
export class HeroRecommendView extends EntityView {
  list!: List;

  /** Rows open and close: nobody scrolls meanwhile. */
  redraw(count: number): void {
    const scroll = this.list.node.getComponent(ScrollView)!;
    scroll.stop();
    scroll.enabled = false;
    this.list.numItems = count;
    this.scheduleOnce(() => (scroll.enabled = true), REST);
  }
}
