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
  /** The login that a developer has chosen: "1" by name, "0" by the publisher */
  SDKLOGIN: 'SDKLOGIN',
} as const;
