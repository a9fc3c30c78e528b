/** The keys under which the login and the player's settings are stored on the device. All values are texts. */
export const localKey = {
  userInfo: 'tarnwick',
  /** Followed by the account's open id */
  localCServer: 'localCServer',
  Agree: 'Agree',
  AgreeEx: 'AgreeEx',
  vibrateSw: 'vibrateSw',
  highFrame: 'highFrame',
  openId: 'openId',
} as const;
