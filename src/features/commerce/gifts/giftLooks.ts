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
