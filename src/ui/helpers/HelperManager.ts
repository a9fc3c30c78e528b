/** Functions that many screens share, in groups: `HelperManager.Time.secondToHMS(s)`. */
export * as HelperManager from './groups';
