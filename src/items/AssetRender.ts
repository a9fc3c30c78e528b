import { ASSET } from '../base/ASSET';
import { format } from '../framework/common/format';
import { StarType } from '../framework/common/StarDefine';
import { Strings } from '../framework/common/Strings';
import { TextLanguage } from '../framework/common/TextLanguage';
import { HeadHelper } from '../ui/helpers/HeadHelper';
import { secondToHourStr } from '../framework/common/timeTexts';
import { AssetComp1 } from './AssetComp1';
import { StateType } from './AssetComp7';
import { AssetCreator, type Layout } from './AssetCreator';
import { BoxUserType, ItemAniLayer } from '../framework/hub/AssetDefine';
import type { AssetDefaultComp } from './AssetDefaultComp';
import { infoIsDetail } from './AssetHelper';
import { ChickenGift } from './builders';
import { type Info, ItemDrawing, NOBODY } from './ItemDrawing';

type Render = (item: AssetDefaultComp, info: Info) => void;

/** The data of a player that an avatar shows. */
interface Player {
  headId: number;
  frameId: number;
  frameGetNum?: number | null;
  level?: number;
  name?: string;
  snAddr?: string | null;
}

/** The share of the item's size by which the frame extends beyond it. */
const GIFT_EDGE = 0.05;
const WORN_SIZE = 40;

const levelsOf = (info: Info): number =>
  Array.isArray(info?.lv) ? (info.lv as number[]).reduce((sum, level) => sum + level, 0) : 0;

/** Draws most kinds: background, icon, frame and amount; `more` adds the rest. */
const plain =
  (layout: Layout, more?: (drawing: ItemDrawing, info: Info) => void): Render =>
  (item, info) => {
    const drawing = ItemDrawing.begin(item, info, layout);
    drawing
      .renderCompBg(info?.bgUrl)
      .renderComp16(info?.iconUrl)
      .renderComp0(info?.kuangUrl)
      .renderComp1(info?.num);
    more?.(drawing, info);
    drawing.renderCompAnim(info?.animsMap).hideUnUseComp();
  };

function drawHero(item: AssetDefaultComp, info: Info, layout: Layout, sign?: string): ItemDrawing {
  const drawing = ItemDrawing.begin(item, info, layout);
  drawing.renderCompBg(info?.bgUrl).renderComp16(info?.iconUrl || NOBODY, info?.card, true);
  drawing.renderComp5(info, 'hero', sign);
  if (infoIsDetail(info)) drawing.renderComp25(info!.eid);
  return drawing.renderComp20(info?.star, info?.card).renderComp1(info?.num).renderCompAnim(info?.animsMap);
}

const drawPieces: Render = (item, info) =>
  ItemDrawing.begin(item, info, AssetCreator.HPic.create)
    .renderCompBg(info?.bgUrl)
    .renderComp16(info?.iconUrl, info?.card, true)
    .renderComp1(info?.num)
    .renderComp5(info, 'hpic')
    .renderComp20(info?.star, info?.card)
    .renderComp18()
    .renderCompAnim(info?.animsMap)
    .hideUnUseComp();

const drawWeaponPieces = plain(AssetCreator.WPic.create, (drawing) => drawing.renderComp18());

/** Draws an item in the bag, where a bar shows how many pieces are still needed. */
const inBag =
  (bagLayout: Layout, render: Render): Render =>
  (item, info) => {
    bagLayout(item);
    render(item, info);
    new ItemDrawing(item, (there) => there)
      .renderComp2(info?.num, info?.upgradeNum)
      .drop(AssetComp1)
      .renderCompAnim(info?.animsMap)
      .hideUnUseComp();
  };

/** Draws a player, for whom there is no item record. */
function drawPlayer(
  item: AssetDefaultComp,
  { headId, frameId, frameGetNum }: Player,
  layout: Layout,
): ItemDrawing {
  const heads = HeadHelper.inst;
  const animsMap = new Map([[ItemAniLayer.Forward, heads.getHeadAniUrl(headId)]]);
  return new ItemDrawing(item, layout, { animsMap })
    .renderPlayerHead(heads.getHeadIconUrl(headId))
    .renderCompAnim(animsMap)
    .renderCompFrame(frameId, heads.getFrameIconUrl(frameId), frameGetNum ?? undefined);
}

/** Draws records on items; each kind has its own functions. */
export const AssetRender = {
  Item: { render: plain(AssetCreator.Item.create) },

  Hero: {
    render: ((item, info) => drawHero(item, info, AssetCreator.Hero.create).hideUnUseComp()) as Render,
    /** `sign` is a text on the hero, for instance that he is in a team. */
    renderMainList: (item: AssetDefaultComp, info: Info, sign?: string): void =>
      drawHero(item, info, AssetCreator.Hero.create, sign).hideUnUseComp(),
    renderAltar: ((item, info) =>
      drawHero(item, info, AssetCreator.Hero.createAltar)
        .renderComp12(`lv ${info?.lv ?? 1}`)
        .hideUnUseComp()) as Render,
  },

  HPic: { render: drawPieces, renderbag: inBag(AssetCreator.HPic.createbag, drawPieces) },

  HeroSoul: {
    render: plain(AssetCreator.HeroSoul.create, (drawing, info) =>
      drawing.renderComp5(info, 'hsoul').renderComp20(info?.star),
    ),
  },
  HeroSoulR: {
    render: plain(AssetCreator.HeroSoulR.create, (drawing, info) => drawing.renderComp20(info?.star)),
  },

  Equip: {
    render: plain(AssetCreator.Equip.create, (drawing, info) =>
      drawing.renderComp7(info?.star, StarType.Equip, StateType.left_ver),
    ),
  },

  Stone: {
    render: ((item, info) =>
      ItemDrawing.begin(item, info, AssetCreator.Stone.create)
        .renderCompBg(info?.bgUrl)
        .renderComp8(info)
        .renderComp7(info?.quality, StarType.Stone, StateType.bot_hor)
        .renderCompAnim(info?.animsMap)
        .hideUnUseComp()) as Render,
  },
  StoneRan: {
    render: plain(AssetCreator.StoneRan.create, (drawing, info) =>
      drawing.renderComp7(info?.star, StarType.Stone),
    ),
  },

  Box: {
    render: plain(AssetCreator.Box.create, (drawing, info) => {
      if (info?.useType !== BoxUserType.autoTime) return;
      drawing.renderComp3(secondToHourStr(info.time ?? 0));
    }),
  },
  StoneBox: {
    render: plain(AssetCreator.StoneBox.create, (drawing, info) =>
      drawing.renderComp7(info?.quality, StarType.Stone),
    ),
  },

  Weapon: {
    render: ((item, info) => {
      const drawing = ItemDrawing.begin(item, info, AssetCreator.Weapon.create);
      drawing
        .renderCompBg(info?.bgUrl)
        .renderComp16(info?.iconUrl)
        .renderComp1(levelsOf(info) || 1, 'LV.{0}');
      if (info?.tsp) drawing.renderComp28(info.tsp);
      if (info?.isWear) drawing.renderComp23(TextLanguage.getText(Strings.s300051));
      drawing.renderCompAnim(info?.animsMap).hideUnUseComp();
    }) as Render,
    renderInEquip: ((item, info) => {
      const drawing = ItemDrawing.begin(item, info, AssetCreator.Weapon.createInEquip);
      drawing
        .renderCompBg(info?.bgUrl)
        .renderComp16(info?.iconUrl)
        .renderComp12(`LV.${levelsOf(info)}`, WORN_SIZE, 0);
      if (info?.tsp) drawing.renderComp27(info.tsp);
      drawing.renderCompAnim(info?.animsMap).hideUnUseComp();
    }) as Render,
  },

  RoleHead: { render: plain(AssetCreator.RoleHead.create) },

  Frame: {
    render: ((item, info) =>
      ItemDrawing.begin(item, info, AssetCreator.Frame.create)
        .renderCompBg(info?.bgUrl)
        .renderCompFrame(info?.subId ?? 0, info?.iconUrl ?? '', info?.getNum, true)
        .renderComp1(info?.num)
        .renderCompAnim(info?.animsMap)
        .hideUnUseComp()) as Render,
    renderSimple(item: AssetDefaultComp, frameId: number, count?: number): void {
      const path = HeadHelper.inst.getFrameIconUrl(frameId);
      new ItemDrawing(item, AssetCreator.Frame.createSimple)
        .renderCompFrame(frameId, path, count)
        .hideUnUseComp();
    },
  },

  PlayerHead: {
    render(item: AssetDefaultComp, player: Player): void {
      drawPlayer(item, player, AssetCreator.PlayerHead.create)
        .renderComp1(player.level, 'Lv.{0}')
        .hideUnUseComp();
    },
    renderWithName(item: AssetDefaultComp, player: Player, withServer = false): void {
      const { level, name = '', snAddr } = player;
      drawPlayer(item, player, AssetCreator.PlayerHead.createWithName)
        .renderComp22(format('Lv.{0}', level ?? 0), withServer && snAddr ? `${snAddr} ${name}` : name)
        .hideUnUseComp();
    },
    renderCustom(
      item: AssetDefaultComp,
      headId: number,
      frameId: number,
      level?: number,
      count?: number,
    ): void {
      AssetRender.PlayerHead.render(item, { headId, frameId, level, frameGetNum: count });
    },
  },

  WPic: { render: drawWeaponPieces, renderbag: inBag(AssetCreator.WPic.createbag, drawWeaponPieces) },

  XWeapon: {
    render: ((item, info) =>
      ItemDrawing.begin(item, info, AssetCreator.XWeapon.create)
        .renderCompBg(info?.bgUrl)
        .renderComp16(info?.iconUrl)
        .renderComp1(info?.num)
        .hideUnUseComp()) as Render,
  },

  ChickenGift: {
    render: ((item, info) =>
      ItemDrawing.begin(item, info, AssetCreator.ChickenGift.create)
        .renderComp0(info?.bgUrl, GIFT_EDGE)
        .renderComp16(info?.iconUrl)
        .renderComp1(info?.num)
        .renderCompAnim(info?.animsMap)
        .hideUnUseComp()) as Render,
  },

  /** The function that draws this kind of record; without a record it draws an empty place. */
  of(info: Info): Render {
    if (info && ChickenGift.is(info.proId, info.subId)) return AssetRender.ChickenGift.render;
    return KINDS[info?.proId as ASSET] ?? AssetRender.Item.render;
  },
};

const KINDS: Readonly<Partial<Record<ASSET, Render>>> = {
  [ASSET.equip]: AssetRender.Equip.render,
  [ASSET.hpic]: AssetRender.HPic.render,
  [ASSET.hero]: AssetRender.Hero.render,
  [ASSET.heroSoul]: AssetRender.HeroSoul.render,
  [ASSET.heroSoulR]: AssetRender.HeroSoulR.render,
  [ASSET.box]: AssetRender.Box.render,
  [ASSET.stone]: AssetRender.Stone.render,
  [ASSET.weapon]: AssetRender.Weapon.render,
  [ASSET.stoneRan]: AssetRender.StoneRan.render,
  [ASSET.stoneRanT]: AssetRender.StoneRan.render,
  [ASSET.stoneBox]: AssetRender.StoneBox.render,
  [ASSET.roleHead]: AssetRender.RoleHead.render,
  [ASSET.weaponPiece]: AssetRender.WPic.render,
  [ASSET.frame]: AssetRender.Frame.render,
  [ASSET.xWeapon]: AssetRender.XWeapon.render,
};
