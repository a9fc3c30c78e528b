import type { Rec } from '../../../net/schema/fields';

export type MailData = Rec<'MailData'>;

export const isUnread = ({ readStatus }: MailData): boolean => readStatus === 0;

/** Whether the letter has a reward that was not taken yet. */
export const hasReward = ({ attachment, getAttach }: MailData): boolean =>
  Boolean(attachment?.length) && getAttach === 0;
