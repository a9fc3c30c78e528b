import { type Button, component, type Label, type SceneNode } from '../../../engine';
import { copyFirst, recoverUseNode } from '../../../framework/common/reuse';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { StateView } from '../../../ui/display/StateView';

declare global {
  interface Components {
    HeroInfoStarUpTabView: HeroInfoStarUpTabView;
  }
}

type OnPit = (pit: SceneNode, index: number) => void;

@component('HeroInfoStarUpTabView')
export class HeroInfoStarUpTabView extends EntityView {
  /** 0 while the hero can gain stars, 1 when he has them all. */
  state!: StateView;
  curAtkLb!: Label;
  curDefLb!: Label;
  curHpLb!: Label;
  nextAtkLb!: Label;
  nextDefLb!: Label;
  nextHpLb!: Label;
  nextPowerLb!: Label;
  nextLvTopLb!: Label;
  /** Shown when the next star lifts the highest level. */
  nextLvTopNodes!: SceneNode[];
  costLayout!: SceneNode;
  starUpBtn!: Button;

  pitRenderer?: OnPit;
  pitSelector?: OnPit;

  renderCost(count: number): void {
    const draw: OnPit = (pit, i) => {
      pit.off('click');
      pit.on('click', () => this.pitSelector?.(pit, i));
      this.pitRenderer?.(pit, i);
    };
    recoverUseNode(this.costLayout, count, draw, copyFirst(this.costLayout));
  }
}
