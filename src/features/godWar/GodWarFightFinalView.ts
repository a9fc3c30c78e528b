import { component } from '../../engine';
import { GodWarBracketView, type PitRow } from './GodWarBracketView';
import { LineType } from './GodWarPit';

declare global {
  interface Components {
    GodWarFightFinalView: GodWarFightFinalView;
  }
}

/** The last four players of the local war. */
@component('GodWarFightFinalView')
export class GodWarFightFinalView extends GodWarBracketView {
  protected readonly rows: readonly PitRow[] = [
    [0, LineType.Final],
    [1, LineType.Min],
    [3, null],
  ];
}
