/**
 * Events that features, screens and the tutorial itself send to
 * the steps of the tutorial. Brackets list the arguments.
 */
export enum GuideEventId {
  // The tutorial itself
  /** A step or a story has ended, or was skipped. */
  GuideIdChange = 0,
  /** A chain was given up: [row id]. */
  GuideInterrupt = 1,
  /** Only the screen with this root node may be seen: [node name]. */
  OpenViewShowShield = 2,
  CloseViewShowShield = 3,
  DisableScreenTouch = 4,
  EnableScreenTouch = 5,

  // Screens
  /** [file name of the prefab] */
  ViewLoadBefore = 6,
  /** [name of the root node], as the next two */
  ViewEnter = 7,
  ViewShow = 8,
  ViewClose = 9,

  // The player
  PlayerLv = 10,
  MLinePassId = 11,
  /** [chapter id] */
  MLinePassAniComplete = 12,
  AbyssPassId = 13,
  SysOpen = 14,

  // Touches of a step that points at something
  /** A touch beside the target. */
  ReShowHollow = 15,
  /** A touch on the target. */
  TouchShadowAllow = 16,

  // Boards and fights
  /** [pass id, moves], as the next one */
  XiaoStep = 17,
  XiaoShow = 18,
  /** [quality of the piece] */
  XiaoZi = 19,
  /** [pass id], as the next one */
  DuelResultOpen = 20,
  DuelResultClose = 21,
  /** A floor or a place of that system was won: [system id]. */
  SysPass = 22,

  TenRecruit = 23,
  AchieveTask = 24,
  /** [battle style, pass id] */
  DuelStart = 25,
  ChargeBuy = 26,
  /** [battle style, pass id, [attackers left, defenders left]] */
  DuelMenNum = 27,
  AchieveLvChange = 28,
  /** Asked with `require`: whether the open board has a tool left. */
  XiaoHasTool = 29,
}
