/** The tabs of the recharge screen. */
export enum CZTabType {
  VIP = 0,
  Recharge = 1,
}
