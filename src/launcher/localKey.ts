/** Where the login and the player's own settings are kept. All values are texts. */
export const localKey = {
  userInfo: 'tarnwick',
  /** Followed by the open id. */
  localCServer: 'localCServer',
  Agree: 'Agree',
  AgreeEx: 'AgreeEx',
  vibrateSw: 'vibrateSw',
  highFrame: 'highFrame',
  openId: 'openId',
} as const;
