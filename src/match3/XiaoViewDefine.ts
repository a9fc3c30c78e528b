import { Switch } from '../launcher/Switch';

export { type DuelHostHandler, MsgXMainToDuel, type XMainToDuel } from './MsgXMainToDuel';
/** What the board's pieces are, and what has to be loaded for them. */
export * as Xiao from './boardResources';

/** Messages from a piece's view to the board's screen. */
export enum MsgXHeroToMain {
  /** The piece has fallen into its cell. */
  slumpComplete = 0,
  /** [cell, levels gained] */
  heroUpLv = 1,
  /** [cell, piece] */
  updateHeroId = 2,
  /** [cell, piece, what the organ did], sent when the organ's animation has ended. */
  runTool = 3,
  /** [new cell, piece, old cell] */
  updateGridId = 4,
  /** [cell, kind of cell] */
  updateGridType = 5,
  closeToolTips = 6,
}

/** Messages from a cell's view to the board's screen. */
export enum MsgXGridToMain {
  /** [cell, kind of cell] */
  updateGridType = 0,
  /** A selection animation has ended. */
  selectAnim = 1,
}

/** How a cell or a piece reports to the screen. */
export type XiaoHandler<M> = (message: [kind: M, data?: any]) => void;

/** Text for log lines. Empty in releases, where nobody reads the log. */
export const JSONStringify = (value: unknown): string => (Switch.DEBUG ? JSON.stringify(value) : '');
