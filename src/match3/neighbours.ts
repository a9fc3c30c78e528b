import type { Component, Point } from '../engine';
import type { BraveTowerRecord } from './board/XDefine';

/*
 * What other ways to play lay over the board. Whoever builds them lets the board import theirs.
 */

/** Ruin explorers: what each family of the line-up has gathered. */
export interface UIRuinExplorersInfo extends Component {
  initView(families: readonly number[]): void;
  updateData(heroId: number, level: number): void;
  getIconPos(): Point[];
}

/** Brave tower: the heroes that the tower has marked. */
export interface UIBraveTowerInfo extends Component {
  updateData(entries: readonly BraveTowerRecord[]): void;
}
