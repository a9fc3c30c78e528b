import { ASSET } from '../../../base/ASSET';
import type { PGiftRow } from '../../../base/tables';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { type GiftLook, GiftType } from './GiftDefine';

const { gift, tysys, chickenRun } = PathDefine.uiHead;
const { imgTeJia, imgTeQuan, imgQianDao } = gift.pushGift;
const { sys_push } = tysys;

const common = {
  state: 1,
  itemBg: sys_push.tjlb_gz_png.spriteFrame,
  itemIcon: sys_push.tjlb_img_tj_png.spriteFrame,
  titleLabBg: sys_push.tjlb_tittle_bg_png.spriteFrame,
};

export const giftLooks: Readonly<Record<number, GiftLook>> = {
  [GiftType.special]: {
    ...common,
    bg: imgTeJia.tjlb_bg_png.spriteFrame,
    titleBg: imgTeJia.tjlb_word_1_png.spriteFrame,
    itemImg: imgTeJia.tjlb_img_bg_png.spriteFrame,
  },
  [GiftType.privilege]: {
    state: 0,
    bg: imgTeQuan.tqlb_bg_png.spriteFrame,
    titleBg: imgTeQuan.tqlb_word_1_png.spriteFrame,
    itemBg: imgTeQuan.tqlb_gz_png.spriteFrame,
    itemImg: imgTeQuan.tqlb_img_bg_png.spriteFrame,
    itemIcon: imgTeQuan.tqlb_img_tq_png.spriteFrame,
    titleLabBg: imgTeQuan.tqlb_tittle_bg_png.spriteFrame,
  },
  [GiftType.chick]: {
    ...common,
    bg: chickenRun.img.xjlb_bg_png.spriteFrame,
    titleBg: chickenRun.img.xjlb_word_1_png.spriteFrame,
    itemImg: chickenRun.img.xjlb_img_bg_png.spriteFrame,
  },
  [GiftType.signIn]: {
    state: 1,
    bg: imgQianDao.qdlb_bg_png.spriteFrame,
    titleBg: imgQianDao.qdlb_word_1_png.spriteFrame,
    itemBg: imgQianDao.qdlb_gz_png.spriteFrame,
    itemImg: imgQianDao.qdlb_img_bg_png.spriteFrame,
    itemIcon: imgQianDao.qdlb_img_qd_png.spriteFrame,
    titleLabBg: imgQianDao.qdlb_tittle_bg_png.spriteFrame,
  },
};

const signs: Readonly<Record<number, string>> = {
  [ASSET.diamond]: sys_push.sign_diamonds_png.spriteFrame,
  [ASSET.zhs]: sys_push.sign_tickets_png.spriteFrame,
  [ASSET.box]: sys_push.sign_hours_png.spriteFrame,
  [ASSET.item]: sys_push.sign_tools_png.spriteFrame,
};

/** Types whose gifts contain different kinds of items; gifts for the dice board and the sign-in all look the same. */
const MIXED: readonly number[] = [GiftType.special, GiftType.privilege];

/** The picture of a gift of a mixed type, chosen by the gift's first item. */
export const signOf = (type: number, { item }: PGiftRow): string | undefined =>
  MIXED.includes(type) ? signs[item[0]![0]!] : undefined;
