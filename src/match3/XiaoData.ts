import { BattleStyle } from '../battle/engine/defs/DuelEnums';

/** How the board on the screen is drawn. Set when a board is set up; all that lies on it scales itself by this. */
export const XiaoData = {
  /** The side of a cell. */
  GridWidth: 100,
  duelType: BattleStyle.defalut as BattleStyle,
  /** Seconds that a piece takes to fall into its cell. */
  timeDropMove: 0.36,
  /** Rows. */
  GridHeight: 0,
  /** The gap between two cells. */
  MIDDLE: 6,
};
