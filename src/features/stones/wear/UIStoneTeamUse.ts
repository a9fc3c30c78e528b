import { type Button, component } from '../../../engine';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import type { StateView } from '../../../ui/display/StateView';

declare global {
  interface Components {
    'HeroStone/UIStoneTeamUse': UIStoneTeamUse;
  }
}

/** How a team stands to the one in use. */
export enum TeamUse {
  InUse = 0,
  /** Shown; the button makes it the team in use. */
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
