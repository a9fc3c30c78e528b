import { component } from '../engine';
import { EntityView } from '../framework/ecs/EntityView';
import type { StateView } from '../ui/display/StateView';
import { MainTab } from './FakeUIDefine';

declare global {
  interface Components {
    FakeMainView: FakeMainView;
  }
}

@component('FakeMainView', { single: true })
export class FakeMainView extends EntityView {
  /** One state per tab */
  stateView!: StateView;

  switchTab(tab: MainTab): void {
    this.stateView.CurState = tab === MainTab.MLine ? 1 : 0;
  }

  // The prefab's buttons call these methods; `FakeMainEntity` replaces them with its own.

  onClickTab(_event: unknown, _tab: string): void {}

  onClickStartDuel(): void {}
}
