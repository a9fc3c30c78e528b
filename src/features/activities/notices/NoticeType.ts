/** What opens the systems in a notice: the player's level or a pass. */
export enum NoticeType {
  LV = 0,
  PASS = 1,
}
