import { DAY_S } from './durations';

export const MailDefine = {
  /** Seconds after which a mail is deleted. */
  ValidityTime: 30 * DAY_S,
} as const;
