import { component } from '../../engine';
import { GodWarBracketView, type PitRow } from './GodWarBracketView';
import { LineType } from './GodWarPit';

declare global {
  interface Components {
    GodWarCrossFightGroupView: GodWarCrossFightGroupView;
  }
}

/** Eight players of all servers, two of whom go on. */
@component('GodWarCrossFightGroupView')
export class GodWarCrossFightGroupView extends GodWarBracketView {
  protected readonly rows: readonly PitRow[] = [
    [0, LineType.Max],
    [2, LineType.Min],
    [6, null],
  ];
}
