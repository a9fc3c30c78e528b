import type { Rec } from '../../../net/schema/fields';

export type MailData = Rec<'MailData'>;

export const isUnread = ({ readStatus }: MailData): boolean => readStatus === 0;

/** It still lies in the letter. */
export const hasReward = ({ attachment, getAttach }: MailData): boolean =>
  Boolean(attachment?.length) && getAttach === 0;
