import { StarType } from '../framework/common/StarDefine';
import { PathDefine } from '../framework/loader/PathDefine';
import { GameModel } from '../models/GameModel';
import { AssetBaseComp } from './AssetBaseComp';
import { AssetComp0 } from './AssetComp0';
import { AssetComp1 } from './AssetComp1';
import { AssetComp12 } from './AssetComp12';
import { AssetComp16 } from './AssetComp16';
import { AssetComp2 } from './AssetComp2';
import { AssetComp20 } from './AssetComp20';
import { AssetComp25 } from './AssetComp25';
import { AssetComp5 } from './AssetComp5';
import { AssetComp7, StateType } from './AssetComp7';
import { AssetCompAnimBehindIcon } from './AssetCompAnimBehindIcon';
import { AssetCompAnimForward } from './AssetCompAnimForward';
import { AssetCompBg } from './AssetCompBg';
import { AssetCompFrame } from './AssetCompFrame';
import type { Layout } from './AssetCreator';
import { ItemAniLayer } from '../framework/hub/AssetDefine';
import type { AssetDefaultComp, AssetPart, Needs } from './AssetDefaultComp';
import { infoIsDetail } from './AssetHelper';
import type { AssetInfo } from '../framework/hub/AssetInfo';

export type Info = AssetInfo | null | undefined;

const SQUARE = { width: 116, height: 116 };
const CARD = { width: 162, height: 206 };
const LAYERS = {
  [ItemAniLayer.BehindIcon]: AssetCompAnimBehindIcon,
  [ItemAniLayer.Forward]: AssetCompAnimForward,
};

/** Draws an item once: methods show and fill the parts that are needed, and `end` hides all others. */
export class ItemDrawing {
  constructor(
    readonly item: AssetDefaultComp,
    layout: Layout,
    needs?: Needs,
  ) {
    layout(item, needs);
  }

  /** Starts a new drawing: marks all parts as unused. */
  static begin(item: AssetDefaultComp, info: Info, layout: Layout): ItemDrawing {
    for (const child of item.node.children) {
      const part = child.getComponent(AssetBaseComp);
      if (part) part.beUse = false;
    }
    item.info = info ?? undefined;
    item.beUse = true;
    fitForm(item, info?.card ?? false);
    return new ItemDrawing(item, layout, item.info);
  }

  /** Shows a part and fills it. Does nothing if the item does not have that part. */
  fill<T extends AssetBaseComp>(type: AssetPart<T>, fill?: (part: T) => void): this {
    const part = this.item.getComp(type);
    if (!part) return this;
    part.node.active = true;
    part.beUse = true;
    fill?.(part);
    return this;
  }

  /** Marks a part as unused, so that `end` hides it. */
  drop<T extends AssetBaseComp>(type: AssetPart<T>): this {
    const part = this.item.getComp(type);
    if (part) part.beUse = false;
    return this;
  }

  ground(path?: string): this {
    return this.fill(AssetCompBg, (part) => part.setBg(path));
  }

  icon(path?: string): this {
    return this.fill(AssetComp16, (part) => part.onRender(path));
  }

  heroIcon(path?: string, card = false): this {
    return this.fill(AssetComp16, (part) => part.onRender(path, card, true));
  }

  playerIcon(path: string): this {
    return this.fill(AssetComp16, (part) => part.showPlayer(path));
  }

  frame(path?: string, ratio?: number): this {
    return this.fill(AssetComp0, (part) => part.setKuang(path).setOutRatio(ratio));
  }

  amount(num?: number, pattern?: string): this {
    return this.fill(AssetComp1, (part) => part.updateNum(num, pattern));
  }

  owned(has?: number, max?: number): this {
    return this.fill(AssetComp2, (part) => part.updateHas(has, max));
  }

  level(text: string, size = 20, bottom?: number): this {
    return this.fill(AssetComp12, (part) => {
      part.setLv(text).setFontSize(size);
      if (bottom !== undefined) part.setWidgetBottom(bottom);
    });
  }

  /** Shows the stars of a hero. */
  heroStars(star?: number, card = false): this {
    return this.fill(AssetComp20, (part) => {
      if (typeof star === 'number') part.setCard(card).curStarComp.setStar(star);
      else part.node.active = false;
    });
  }

  stars(star: number | undefined, type: StarType, layout = StateType.bot_hor): this {
    return this.fill(AssetComp7, (part) => {
      if (typeof star === 'number') part.setStar(star, type, layout);
      else part.node.active = false;
    });
  }

  playerFrame(frameId: number, path: string, count?: number, isInside = false): this {
    return this.fill(AssetCompFrame, (part) => {
      part.setInside(isInside);
      part.setFrame(frameId, path, count);
    });
  }

  /** Shows the signs over a hero; for pieces and souls, only the country. */
  heroSigns(info: Info, isHero: boolean, sign?: string): this {
    return this.fill(AssetComp5, (part) => {
      const isDetail = isHero && infoIsDetail(info);
      const card = (isHero && info?.card) || false;
      part.setCard(card);
      part.setQuaTag(card ? info?.quaTagUrl : '');
      part.setXSkillData(isHero ? info?.sxkillIcon : '', info?.sxkillNum);
      part.setLvNodeVis(isDetail);
      if (isDetail) part.setLv(info!.lv, info!.isAltar);
      part.setCountry(info?.countryUrl);
      part.setSign(sign);
    });
  }

  contract(eid?: number): this {
    const { linkHeroEid, qyHeroEid } = GameModel.inst.MHeroContract;
    return this.fill(AssetComp25, (part) => {
      if (part.ljSprite) part.ljSprite.node.active = eid === linkHeroEid;
      if (part.xsSprite) part.xsSprite.node.active = eid === qyHeroEid;
    });
  }

  effects(layers?: ReadonlyMap<ItemAniLayer, string>): this {
    for (const [layer, paths] of layers ?? []) this.fill(LAYERS[layer], (part) => part.draw(paths));
    return this;
  }

  /** Hides all unused parts, and also nodes that a screen has added to the item: the screen must show those again. */
  end(): void {
    for (const child of this.item.node.children) {
      if (!child.getComponent(AssetBaseComp)?.beUse) child.active = false;
    }
  }
}

/** Makes cards upright and icons square. An item to which a screen has given another size keeps it. */
function fitForm({ node }: AssetDefaultComp, isCard: boolean): void {
  const [from, to] = isCard ? [SQUARE, CARD] : [CARD, SQUARE];
  if (node.width === from.width && node.height === from.height) node.setSize(to.width, to.height);
}

/** The picture for a hero who has none. */
export const NOBODY = PathDefine.defaultHeroIcon;
