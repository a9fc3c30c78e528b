import { component } from '../../engine';
import { GodWarBracketView, type PitRow } from './GodWarBracketView';
import { LineType } from './GodWarPit';

declare global {
  interface Components {
    GodWarFightTopBotView: GodWarFightTopBotView;
  }
}

/** One half of the local war's bracket, down to the last four players. */
@component('GodWarFightTopBotView')
export class GodWarFightTopBotView extends GodWarBracketView {
  protected readonly rows: readonly PitRow[] = [
    [0, LineType.Max],
    [2, LineType.Min],
    [6, null],
  ];
}
