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

/** A gift for players who have lost a battle; `action` is true for the one that can be bought. */
export interface LostGift {
  data: LostGiftRow;
  action: boolean;
}

/** Types of gifts that the player's own progress has triggered: they share a screen. */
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

/** Instead of a gift's id: all gifts of the type. */
export const ALL = -1;
/** Instead of the id of a price: the gift is free. */
export const FREE = -1;

/** States of a gift that is collected in daily parts. */
export enum GiftState {
  offered = 0,
  running = 1,
  over = 2,
}

/** The pictures on the screen of a gift type. */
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
