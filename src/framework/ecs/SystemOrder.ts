/** Systems with a higher order hear of an entity earlier. */
export enum SystemOrder {
  Default = 0,
  Schedule = 1,
  Mask = 2,
  ScreenShot = 3,
  Occlusion = 4,
}
