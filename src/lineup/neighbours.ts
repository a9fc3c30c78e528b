import type { Component } from '../engine';
import type { Asset } from '../base/tables';
import type { AssetInfo } from '../items/AssetInfo';

/*
 * What line-ups show of the brave tower, which is still to come: its pieces will be imported in their place.
 */

/** What a floor asks of the team, ticked where the team has it. */
export interface UIBraveTowerTask extends Component {
  updateData(stars: readonly (readonly number[])[], team: readonly (AssetInfo | null | undefined)[]): void;
}

/** What a fight costs. */
export interface UIBraveTowerExpendRes extends Component {
  updateData(cost: Asset): void;
}
