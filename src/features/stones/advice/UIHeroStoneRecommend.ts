import { component } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { StoneAdvice, UIHeroStoneRecommendItem } from './UIHeroStoneRecommendItem';

declare global {
  interface Components {
    'HeroStone/UIHeroStoneRecommend': UIHeroStoneRecommend;
  }
}

@component('HeroStone/UIHeroStoneRecommend')
export class UIHeroStoneRecommend extends EntityView {
  recommendItem!: UIHeroStoneRecommendItem[];

  updateData(entries: readonly StoneAdvice[]): void {
    this.recommendItem.forEach((item, i) => {
      item.node.active = entries[i] !== undefined;
      if (entries[i]) item.updateData(entries[i]);
    });
  }
}
