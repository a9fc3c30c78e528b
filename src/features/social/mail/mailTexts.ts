import { DAY_S } from '../../../base/durations';
import { MailDefine } from '../../../base/MailDefine';
import { LOG } from '../../../base/LOG';
import { Ref } from '../../../base/Ref';
import type { MailRow } from '../../../base/tables';
import { RefDataMgr } from '../../../config/RefDataMgr';
import { escapeMarkup } from '../../../engine';
import { format } from '../../../framework/common/format';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { timeToDateFormat, timeToDateHHMM } from '../../../framework/common/timeTexts';
import type { MailData } from './MailHelper';

/** Title and content of a letter as markup: the server's own text, or a row of the mail table with its slots filled. */
export const titleOf = (mail: MailData): string => fill(mail.id, mail.title, 'title');
export const contentOf = (mail: MailData): string => fill(mail.id, mail.content, 'des');

function fill(id: number, text: string, column: keyof Pick<MailRow, 'title' | 'des'>): string {
  if (id === 0) return text;
  const row = RefDataMgr.inst.getRefDic(Ref.Mail, 'id')?.get(id);
  return row ? format(TextLanguage.getText(row[column]), ...slotsOf(text)) : '';
}

/** The values for the slots. They can contain players' names, so they must not be read as markup. */
function slotsOf(text: string): unknown[] {
  try {
    const { param } = JSON.parse(text) as { param?: unknown };
    return Array.isArray(param) ? param.map(plain) : [];
  } catch (error) {
    LOG.E((error as Error).stack ?? (error as Error).message);
    return [];
  }
}

const plain = (value: unknown): unknown => (typeof value === 'string' ? escapeMarkup(value) : value);

/** The date as "2024/3/7" and the time as "08:05". */
export const sentAt = ({ sendTime }: MailData): [date: string, time: string] => [
  timeToDateFormat(sendTime),
  timeToDateHHMM(sendTime),
];

/** The days until the letter is deleted, as text. */
export function daysLeft({ sendTime }: MailData, now: number): string {
  const days = Math.floor((sendTime + MailDefine.ValidityTime - now) / DAY_S);
  return TextLanguage.getText(Strings.s2200003, days);
}
