/** The keys of what the game keeps on the device. */
export const LocalDefine = {
  userInfo: 'tarnwick',
  localCServer: 'localCServer',
  musicSet: 'musicSet',
  soundSet: 'soundSet',
  /** The player's id follows. */
  weaponWash: 'wash',
  vibrateSw: 'vibrateSw',
  highFrame: 'highFrame',
  /** Filled with the kind of battle. */
  duelHeroInfo: 'duelHeroInfo%d',
  shareOpen: 'shareOpen',
  playerInfo: 'playerInfo',
  arenaMergeLogin: 'arenaMergeLogin',
  honour: 'honour',
  dailyTurn: 'dailyTurn',
} as const;
