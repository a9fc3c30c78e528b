/** The table that a row belongs to. */
export enum IDType {
  Guide = 1,
  Plot = 2,
}

/** Identifies a row by its table and its id there. */
export type IdMsg = readonly [type: number, id: number];

export const GuideDefine = {
  IDType,
  /** Saved as type and id in place of a step when a chain is finished. */
  finish_digit: -1,
  /** The root of a step that belongs to no chain. */
  any_ridmsg: [0, 0] as IdMsg,
  /** Marks all nodes of a screen that a step points into: there, a touch is a plain tap. */
  node_guideing_sign: '__guideing__',
} as const;

export const DONE: IdMsg = [GuideDefine.finish_digit, GuideDefine.finish_digit];

/** Trigger code of a row that is switched off. */
export const SWITCHED_OFF = 404;
