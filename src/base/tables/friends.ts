/*
 * Types the tables for social features so that their rows can be found by path.
 */
import type { WeekTaskRow } from './tasks';
import type { TextId } from './words';

/** Tables of friends, mail, chat and the hall of fame. */
declare module './index' {
  interface Tables {
    Friend: FriendRow;
    Mail: MailRow;
    chatAnnouncement: ChatAnnouncementRow;
    cfgCelebrityhallOfFame: CfgCelebrityhallOfFameRow;
    /**
     * Takes its row type from the tasks' tables, so a column changed there for weekly tasks
     * changes here too.
     */
    hallOfFame: WeekTaskRow;
  }
}

export interface FriendRow {
  id: number;
  config: number;
}

export interface MailRow {
  title: TextId;
  des: TextId;
  id: number;
}

export interface ChatAnnouncementRow {
  id: number;
  des: TextId;
  type: number;
}

export interface CfgCelebrityhallOfFameRow {
  id: number;
  name: TextId;
  showUi: number;
}
