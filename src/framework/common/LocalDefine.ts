/** The keys under which the game stores values on the device. */
export const LocalDefine = {
  userInfo: 'tarnwick',
  localCServer: 'localCServer',
  musicSet: 'musicSet',
  soundSet: 'soundSet',
  /** The player's id is appended. */
  weaponWash: 'wash',
  vibrateSw: 'vibrateSw',
  highFrame: 'highFrame',
  /** The slot holds the kind of battle. */
  duelHeroInfo: 'duelHeroInfo%d',
  shareOpen: 'shareOpen',
  playerInfo: 'playerInfo',
  arenaMergeLogin: 'arenaMergeLogin',
  honour: 'honour',
  dailyTurn: 'dailyTurn',
} as const;
