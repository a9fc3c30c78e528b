import { component } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { StateView } from '../../../ui/display/StateView';
import type { StoneAttribute } from '../StoneDefine';
import type { UIHeroStoneAttr } from './UIHeroStoneAttr';

declare global {
  interface Components {
    'HeroStone/UIHeroStoneMainAttr': UIHeroStoneMainAttr;
  }
}

/** Two properties side by side. */
@component('HeroStone/UIHeroStoneMainAttr')
export class UIHeroStoneMainAttr extends EntityView {
  itemAttr!: UIHeroStoneAttr[];
  /** The background, which alternates from row to row. */
  state!: StateView;

  updateView(entries: readonly (StoneAttribute | readonly [])[], index = 0): void {
    this.itemAttr.forEach((item, i) => item.updateMainData(entries[i] ?? [], false));
    this.state.CurState = index % 2;
  }
}
