import { component, type Label } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import { StateView } from '../../ui/display/StateView';
import type { GodWarGuessPit } from './GodWarGuessPit';

declare global {
  interface Components {
    GodWarGuessView: GodWarGuessView;
  }
}

@component('GodWarGuessView')
export class GodWarGuessView extends EntityView {
  leftPit!: GodWarGuessPit;
  rightPit!: GodWarGuessPit;
  /** What the guess brings, right or wrong. */
  explainLb!: Label;

  onClickCoin(): void {}
  onClickAd(): void {}

  /** With advertisements there is a second way to confirm. */
  showAdvert(isOn: boolean): void {
    const state = this.node.getComponent(StateView);
    if (state && this.node.activeInHierarchy) state.CurState = isOn ? 1 : 0;
  }
}
