import { Switch } from '../launcher/Switch';

export { type DuelHostHandler, MsgXMainToDuel, type XMainToDuel } from './MsgXMainToDuel';
/** What the board's pieces are, and what has to be loaded for them. */
export * as Xiao from './boardResources';

/** Piece view to screen. */
export enum MsgXHeroToMain {
  /** It has fallen into its cell. */
  slumpComplete = 0,
  /** [cell, levels gained] */
  heroUpLv = 1,
  /** [cell, piece] */
  updateHeroId = 2,
  /** [cell, piece, what the organ did]: its animation is over. */
  runTool = 3,
  /** [new cell, piece, old cell] */
  updateGridId = 4,
  /** [cell, kind of cell] */
  updateGridType = 5,
  closeToolTips = 6,
}

/** Cell view to screen. */
export enum MsgXGridToMain {
  /** [cell, kind of cell] */
  updateGridType = 0,
  /** A selection has been shown. */
  selectAnim = 1,
}

/** How a cell or a piece reports to the screen. */
export type XiaoHandler<M> = (message: [kind: M, data?: any]) => void;

/** For lines of the log; nobody reads them in a release. */
export const JSONStringify = (value: unknown): string => (Switch.DEBUG ? JSON.stringify(value) : '');
