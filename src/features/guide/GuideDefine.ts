/** Which table a row stands in. */
export enum IDType {
  Guide = 1,
  Plot = 2,
}

/** Names a row: its table, and its id there. */
export type IdMsg = readonly [type: number, id: number];

export const GuideDefine = {
  IDType,
  /** Stands twice in the place of a step when a chain is done. */
  finish_digit: -1,
  /** The root of a step that belongs to no chain. */
  any_ridmsg: [0, 0] as IdMsg,
  /** Marks all nodes of a screen that a step points into: there, a touch is a plain tap. */
  node_guideing_sign: '__guideing__',
} as const;

export const DONE: IdMsg = [GuideDefine.finish_digit, GuideDefine.finish_digit];

/** A trigger that switches its row off. */
export const SWITCHED_OFF = 404;
