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
  /** Says what the guess brings when it is right and when it is wrong. */
  explainLb!: Label;

  onClickCoin(): void {}
  onClickAd(): void {}

  /** With advertisements there is a second button to confirm the guess. */
  showAdvert(isOn: boolean): void {
    const state = this.node.getComponent(StateView);
    if (state && this.node.activeInHierarchy) state.CurState = isOn ? 1 : 0;
  }
}
