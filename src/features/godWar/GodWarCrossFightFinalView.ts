import { component } from '../../engine';
import { GodWarBracketView, type PitRow } from './GodWarBracketView';
import { LineType } from './GodWarPit';

declare global {
  interface Components {
    GodWarCrossFightFinalView: GodWarCrossFightFinalView;
  }
}

/** The last eight players of all servers. */
@component('GodWarCrossFightFinalView')
export class GodWarCrossFightFinalView extends GodWarBracketView {
  protected readonly rows: readonly PitRow[] = [
    [0, LineType.OnlyFinal],
    [1, LineType.HideMax, true],
    [3, LineType.Min],
    [7, null],
  ];
}
