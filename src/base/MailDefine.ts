export const MailDefine = {
  /** Seconds after which a mail is deleted. */
  ValidityTime: 2_592_000,
} as const;
