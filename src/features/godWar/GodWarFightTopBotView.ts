import { component } from '../../engine';
import { GodWarBracketView, type PitRow } from './GodWarBracketView';
import { LineType } from './GodWarPit';

declare global {
  interface Components {
    GodWarFightTopBotView: GodWarFightTopBotView;
  }
}

/** Half of the war here, down to the last four. */
@component('GodWarFightTopBotView')
export class GodWarFightTopBotView extends GodWarBracketView {
  protected readonly rows: readonly PitRow[] = [
    [0, LineType.Max],
    [2, LineType.Min],
    [6, null],
  ];
}
