import type { Component, Point } from '../engine';

/*
 * What other ways to play lay over the board. Whoever builds them lets the board import theirs.
 */

/** Ruin explorers: what each family of the line-up has gathered. */
export interface UIRuinExplorersInfo extends Component {
  initView(families: readonly number[]): void;
  updateData(heroId: number, level: number): void;
  getIconPos(): Point[];
}
