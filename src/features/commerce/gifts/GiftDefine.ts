import { SysDefine } from '../../../base/SysDefine';
import type { LostGiftRow } from '../../../base/tables';
import type { Rec } from '../../../net/schema/fields';

/** A gift that the server has pushed. */
export type GiftRecord = Rec<'PushGiftRecord'>;

/** One gift, or all of a kind when `gid` is -1. */
export interface GiftSelector {
  giftType: number;
  gid: number;
}

/** A gift for those who have lost; only the first of its row can be bought. */
export interface LostGift {
  data: LostGiftRow;
  action: boolean;
}

/** The kinds that the player has brought about: they share a screen. */
export const TRIGGERED = [1, 2, 3, 4];

/** The other kinds, each with a screen of its own. */
export enum GiftType {
  special = 5,
  privilege = 6,
  chick = 7,
  signIn = 8,
}

export const GIFT_SYSTEMS: Readonly<Record<GiftType, number>> = {
  [GiftType.special]: SysDefine.S54,
  [GiftType.privilege]: SysDefine.S55,
  [GiftType.chick]: SysDefine.S83,
  [GiftType.signIn]: SysDefine.S96,
};

/** All of a kind. */
export const ALL = -1;
/** Instead of a price. */
export const FREE = -1;

/** How far a gift is that is collected day by day. */
export enum GiftState {
  offered = 0,
  running = 1,
  over = 2,
}

/** The pictures of a kind. */
export interface GiftLook {
  bg: string;
  titleBg: string;
  /** 0 with tabs, 1 without. */
  state: number;
  itemBg: string;
  itemImg: string;
  itemIcon: string;
  titleLabBg: string;
}
