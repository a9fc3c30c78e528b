import { component } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { StateView } from '../../ui/display/StateView';
import type { BeastIslandDiffItem } from './BeastIslandDiffItem';

declare global {
  interface Components {
    BeastIslandDiffLvView: BeastIslandDiffLvView;
  }
}

@component('BeastIslandDiffLvView')
export class BeastIslandDiffLvView extends EntityView {
  curItem!: BeastIslandDiffItem;
  nextItem!: BeastIslandDiffItem;
  /** 0 shows only the reached difficulty, 1 also the next one. */
  state!: StateView;

  setState(state: number): this {
    this.state.CurState = state;
    return this;
  }

  updateCur(difficulty: number): this {
    this.curItem.updateView(difficulty, false);
    return this;
  }

  updateNext(difficulty: number): this {
    this.nextItem.updateView(difficulty, true);
    return this;
  }
}
