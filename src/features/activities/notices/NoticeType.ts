/** What the systems still to come are sorted by. */
export enum NoticeType {
  LV = 0,
  PASS = 1,
}
