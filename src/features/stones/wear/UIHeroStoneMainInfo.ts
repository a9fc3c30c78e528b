import { component, type SceneNode } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { StateView } from '../../../ui/display/StateView';

declare global {
  interface Components {
    'HeroStone/UIHeroStoneMainInfo': UIHeroStoneMainInfo;
  }
}

const [PAIR, SINGLE, OTHER] = [0, 1, 2];

@component('HeroStone/UIHeroStoneMainInfo')
export class UIHeroStoneMainInfo extends EntityView {
  stateView!: StateView;
  /** The parents of two compared stones, and of a single one. */
  infoNode1!: SceneNode;
  infoNode2!: SceneNode;
  infoNode3!: SceneNode;

  updateData(entries: readonly unknown[]): void {
    this.stateView.CurState = entries.length === 2 ? PAIR : entries.length === 1 ? SINGLE : OTHER;
  }
}
