import { BattleStyle } from '../battle/engine/defs/DuelEnums';

/** Sizes of the board on the screen. Set when a board is set up; everything on the board scales by them. */
export const XiaoData = {
  /** The side of a cell. */
  GridWidth: 100,
  duelType: BattleStyle.defalut as BattleStyle,
  /** Seconds that a piece takes to fall into its cell. */
  timeDropMove: 0.36,
  /** Number of rows. */
  GridHeight: 0,
  /** The gap between two cells. */
  MIDDLE: 6,
};
