import type { Component } from '../engine';
import type { BraveTowerRecord } from './board/XDefine';

/*
 * What other ways to play lay over the board. Whoever builds them lets the board import theirs.
 */

/** Brave tower: the heroes that the tower has marked. */
export interface UIBraveTowerInfo extends Component {
  updateData(entries: readonly BraveTowerRecord[]): void;
}
