/*
 * What shops need of features that are still to come.
 */

/** What an activity's shop asks of the usual price, in percent; nothing when the goods are no part of it. */
export const saleOf = (_shopId: number, _aid?: number): number | undefined => undefined;
