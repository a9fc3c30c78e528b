/** What a screen shows while it loads: the last argument of the `add` calls, or the screen's `loadingEntityType`. */
export enum LoadingEntityType {
  /** Tip and progress, before fights against players. */
  defaultLoadingType,
  /** A sign above the screen that the player comes from. */
  viewLoadingType,
  resLoadingType,
  /** Tip and progress, before fights of the campaign. */
  firstLoadingModel,
  /** The same, while the rest of the game loads after the very first fight. */
  firstLoadingModel2,
}
