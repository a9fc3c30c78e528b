/*
 * The little that helpers need of features whose own folders are still to come. Each feature takes its lines over
 * into its definitions.
 */

/** Why a hero cannot be taken for something; all reasons share one numbering. */
export interface HeroError {
  toNum(): number;
}
export const NO_ERROR = 0;
export const FULL_SELECT = 16;
