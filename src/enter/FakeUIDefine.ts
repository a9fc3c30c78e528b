/** The tabs of the simplified main screen. */
export enum MainTab {
  MCity,
  MLine,
}
