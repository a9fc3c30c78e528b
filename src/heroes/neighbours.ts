import type { Component } from '../engine';
import type { Rec } from '../net/schema/fields';

/*
 * What a hero's page shows of stones, which are still to come: their pieces will be imported in their place.
 */

type Stones = readonly (Rec<'StoneRecord'> | null | undefined)[];

/** The six places of a hero's stones. */
export interface UIHeroStonePanel extends Component {
  updateStones(stones: Stones): void;
}

/** The suits that they make. */
export interface UIHeroStoneSuitInfo extends Component {
  updateStones(stones: Stones): void;
}
