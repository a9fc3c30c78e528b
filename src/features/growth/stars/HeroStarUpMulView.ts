import { type Button, component, type Label, type List } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import { HeroStarUpMulItem } from './HeroStarUpMulItem';

declare global {
  interface Components {
    HeroStarUpMulView: HeroStarUpMulView;
  }
}

@component('HeroStarUpMulView')
export class HeroStarUpMulView extends EntityView {
  list!: List;
  curLb!: Label;
  maxLb!: Label;
  confirmBtn!: Button;

  rowRenderer?: (row: HeroStarUpMulItem, index: number) => void;

  override onLoad(): void {
    this.list.renderEvent = (row, i) => this.rowRenderer?.(row.getComponent(HeroStarUpMulItem)!, i);
  }
}
