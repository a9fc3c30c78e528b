/** Systems with a higher order come first at each stage of an entity. */
export enum SystemOrder {
  Default = 0,
  Schedule = 1,
  Mask = 2,
  ScreenShot = 3,
  Occlusion = 4,
}
