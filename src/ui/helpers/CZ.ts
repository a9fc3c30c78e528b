/** The tabs of the charge screen. */
export enum CZTabType {
  VIP = 0,
  Recharge = 1,
}
