import { type Button, component } from '../../../engine';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import type { StateView } from '../../../ui/display/StateView';

declare global {
  interface Components {
    'HeroStone/UIStoneTeamUse': UIStoneTeamUse;
  }
}

/** Whether a team is in use, shown, or neither. */
export enum TeamUse {
  InUse = 0,
  /** The team is shown, and its button puts it to use. */
  Shown = 1,
  Neither = 2,
}

@component('HeroStone/UIStoneTeamUse')
export class UIStoneTeamUse extends BaseComponent {
  button!: Button;
  state!: StateView;

  updateData(use: TeamUse): void {
    this.state.CurState = use;
  }
}
