/** The layers of launch views, from the lowest to the highest. */
export enum LayerLevel {
  default,
  middle,
  top,
  /** How many there are. */
  none_end,
}
