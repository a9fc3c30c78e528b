/** The layers of launch views, from the lowest to the highest. */
export enum LayerLevel {
  default,
  middle,
  top,
  /** The number of layers */
  none_end,
}
