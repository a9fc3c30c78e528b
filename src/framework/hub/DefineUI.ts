/** The state of a row whose reward comes with a purchase. */
export enum eBuyState {
  Locked = 0,
  CanGet = 1,
  Geted = 2,
}
