import { ASSET } from '../base/ASSET';
import { format } from '../framework/common/format';
import { StarType } from '../framework/common/StarDefine';
import { Strings } from '../framework/common/Strings';
import { TextLanguage } from '../framework/common/TextLanguage';
import { HeadHelper } from '../ui/helpers/HeadHelper';
import { secondToHourStr } from '../framework/common/timeTexts';
import { AssetComp1 } from './AssetComp1';
import { AssetComp18 } from './AssetComp18';
import { AssetComp22 } from './AssetComp22';
import { AssetComp23 } from './AssetComp23';
import { AssetComp27 } from './AssetComp27';
import { AssetComp28 } from './AssetComp28';
import { AssetComp3 } from './AssetComp3';
import { StateType } from './AssetComp7';
import { AssetComp8 } from './AssetComp8';
import { AssetCreator, type Layout } from './AssetCreator';
import { BoxUserType, ItemAniLayer } from '../framework/hub/AssetDefine';
import type { AssetDefaultComp } from './AssetDefaultComp';
import { infoIsDetail } from './AssetHelper';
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

const CHICKEN_GIFT = 10;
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
    drawing.ground(info?.bgUrl).icon(info?.iconUrl).frame(info?.kuangUrl).amount(info?.num);
    more?.(drawing, info);
    drawing.effects(info?.animsMap).end();
  };

function drawHero(item: AssetDefaultComp, info: Info, layout: Layout, sign?: string): ItemDrawing {
  const drawing = ItemDrawing.begin(item, info, layout);
  drawing.ground(info?.bgUrl).heroIcon(info?.iconUrl || NOBODY, info?.card);
  drawing.heroSigns(info, true, sign);
  if (infoIsDetail(info)) drawing.contract(info!.eid);
  return drawing.heroStars(info?.star, info?.card).amount(info?.num).effects(info?.animsMap);
}

const drawPieces: Render = (item, info) =>
  ItemDrawing.begin(item, info, AssetCreator.HPic.create)
    .ground(info?.bgUrl)
    .heroIcon(info?.iconUrl, info?.card)
    .amount(info?.num)
    .heroSigns(info, false)
    .heroStars(info?.star, info?.card)
    .fill(AssetComp18)
    .effects(info?.animsMap)
    .end();

const drawWeaponPieces = plain(AssetCreator.WPic.create, (drawing) => drawing.fill(AssetComp18));

/** Draws an item in the bag, where a bar shows how many pieces are still needed. */
const inBag =
  (bagLayout: Layout, render: Render): Render =>
  (item, info) => {
    bagLayout(item);
    render(item, info);
    new ItemDrawing(item, (there) => there)
      .owned(info?.num, info?.upgradeNum)
      .drop(AssetComp1)
      .effects(info?.animsMap)
      .end();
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
    .playerIcon(heads.getHeadIconUrl(headId))
    .effects(animsMap)
    .playerFrame(frameId, heads.getFrameIconUrl(frameId), frameGetNum ?? undefined);
}

const levelText = (level = 0): string => format('Lv.{0}', level);

/** Draws records on items; each kind has its own functions. */
export const AssetRender = {
  Item: { render: plain(AssetCreator.Item.create) },

  Hero: {
    render: ((item, info) => drawHero(item, info, AssetCreator.Hero.create).end()) as Render,
    /** `sign` is a text on the hero, for instance that he is in a team. */
    renderMainList: (item: AssetDefaultComp, info: Info, sign?: string): void =>
      drawHero(item, info, AssetCreator.Hero.create, sign).end(),
    renderAltar: ((item, info) =>
      drawHero(item, info, AssetCreator.Hero.createAltar)
        .level(`lv ${info?.lv ?? 1}`)
        .end()) as Render,
  },

  HPic: { render: drawPieces, renderbag: inBag(AssetCreator.HPic.createbag, drawPieces) },

  HeroSoul: {
    render: plain(AssetCreator.HeroSoul.create, (drawing, info) =>
      drawing.heroSigns(info, false).heroStars(info?.star),
    ),
  },
  HeroSoulR: {
    render: plain(AssetCreator.HeroSoulR.create, (drawing, info) => drawing.heroStars(info?.star)),
  },

  Equip: {
    render: plain(AssetCreator.Equip.create, (drawing, info) =>
      drawing.stars(info?.star, StarType.Equip, StateType.left_ver),
    ),
  },

  Stone: {
    render: ((item, info) =>
      ItemDrawing.begin(item, info, AssetCreator.Stone.create)
        .ground(info?.bgUrl)
        .fill(AssetComp8, (part) =>
          part
            .setIcon(info?.iconUrl ?? '')
            .setKuang(info?.kuang, info?.posType)
            .setLevel(info?.lv)
            .setLock(info?.lock),
        )
        .stars(info?.quality, StarType.Stone, StateType.bot_hor)
        .effects(info?.animsMap)
        .end()) as Render,
  },
  StoneRan: {
    render: plain(AssetCreator.StoneRan.create, (drawing, info) => drawing.stars(info?.star, StarType.Stone)),
  },

  Box: {
    render: plain(AssetCreator.Box.create, (drawing, info) => {
      if (info?.useType !== BoxUserType.autoTime) return;
      drawing.fill(AssetComp3, (part) => part.updateTime(secondToHourStr(info.time ?? 0)));
    }),
  },
  StoneBox: {
    render: plain(AssetCreator.StoneBox.create, (drawing, info) =>
      drawing.stars(info?.quality, StarType.Stone),
    ),
  },

  Weapon: {
    render: ((item, info) => {
      const drawing = ItemDrawing.begin(item, info, AssetCreator.Weapon.create);
      drawing
        .ground(info?.bgUrl)
        .icon(info?.iconUrl)
        .amount(levelsOf(info) || 1, 'LV.{0}');
      if (info?.tsp) drawing.fill(AssetComp28, (part) => part.onRender(info.tsp));
      if (info?.isWear)
        drawing.fill(AssetComp23, (part) => (part.decLb.text = TextLanguage.getText(Strings.s300051)));
      drawing.effects(info?.animsMap).end();
    }) as Render,
    renderInEquip: ((item, info) => {
      const drawing = ItemDrawing.begin(item, info, AssetCreator.Weapon.createInEquip);
      drawing
        .ground(info?.bgUrl)
        .icon(info?.iconUrl)
        .level(`LV.${levelsOf(info)}`, WORN_SIZE, 0);
      if (info?.tsp) drawing.fill(AssetComp27, (part) => part.onRender(info.tsp));
      drawing.effects(info?.animsMap).end();
    }) as Render,
  },

  RoleHead: { render: plain(AssetCreator.RoleHead.create) },

  Frame: {
    render: ((item, info) =>
      ItemDrawing.begin(item, info, AssetCreator.Frame.create)
        .ground(info?.bgUrl)
        .playerFrame(info?.subId ?? 0, info?.iconUrl ?? '', info?.getNum, true)
        .amount(info?.num)
        .effects(info?.animsMap)
        .end()) as Render,
    renderSimple(item: AssetDefaultComp, frameId: number, count?: number): void {
      const path = HeadHelper.inst.getFrameIconUrl(frameId);
      new ItemDrawing(item, AssetCreator.Frame.createSimple).playerFrame(frameId, path, count).end();
    },
  },

  PlayerHead: {
    render(item: AssetDefaultComp, player: Player): void {
      drawPlayer(item, player, AssetCreator.PlayerHead.create).amount(player.level, 'Lv.{0}').end();
    },
    renderWithName(item: AssetDefaultComp, player: Player, withServer = false): void {
      const { level, name = '', snAddr } = player;
      drawPlayer(item, player, AssetCreator.PlayerHead.createWithName)
        .fill(AssetComp22, (part) => {
          part.lvLb.text = levelText(level);
          part.nameLb.text = withServer && snAddr ? `${snAddr} ${name}` : name;
        })
        .end();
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
        .ground(info?.bgUrl)
        .icon(info?.iconUrl)
        .amount(info?.num)
        .end()) as Render,
  },

  ChickenGift: {
    render: ((item, info) =>
      ItemDrawing.begin(item, info, AssetCreator.ChickenGift.create)
        .frame(info?.bgUrl, GIFT_EDGE)
        .icon(info?.iconUrl)
        .amount(info?.num)
        .effects(info?.animsMap)
        .end()) as Render,
  },

  /** The function that draws this kind of record; without a record it draws an empty place. */
  of(info: Info): Render {
    if (info?.proId === ASSET.xFeather && info.subId === CHICKEN_GIFT) return AssetRender.ChickenGift.render;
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
