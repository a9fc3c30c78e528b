export const MailDefine = {
  /** A mail goes so many seconds after it was sent. */
  ValidityTime: 2_592_000,
} as const;
