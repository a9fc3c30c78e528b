import { StarType } from '../framework/common/StarDefine';
import { PathDefine } from '../framework/loader/PathDefine';
import { GameModel } from '../models/GameModel';
import { AssetBaseComp } from './AssetBaseComp';
import { AssetComp0 } from './AssetComp0';
import { AssetComp1 } from './AssetComp1';
import { AssetComp12 } from './AssetComp12';
import { AssetComp16 } from './AssetComp16';
import { AssetComp18 } from './AssetComp18';
import { AssetComp2 } from './AssetComp2';
import { AssetComp20 } from './AssetComp20';
import { AssetComp22 } from './AssetComp22';
import { AssetComp23 } from './AssetComp23';
import { AssetComp25 } from './AssetComp25';
import { AssetComp27 } from './AssetComp27';
import { AssetComp28 } from './AssetComp28';
import { AssetComp3 } from './AssetComp3';
import { AssetComp5 } from './AssetComp5';
import { AssetComp7, StateType } from './AssetComp7';
import { AssetComp8 } from './AssetComp8';
import { AssetCompAnimCtorLayer } from './AssetCompAnimCtorLayer';
import { AssetCompBg } from './AssetCompBg';
import { AssetCompFrame } from './AssetCompFrame';
import type { Layout } from './AssetCreator';
import type { ItemAniLayer } from '../framework/hub/AssetDefine';
import type { AssetDefaultComp, AssetPart, Needs } from './AssetDefaultComp';
import { infoIsDetail } from './AssetHelper';
import type { AssetInfo } from '../framework/hub/AssetInfo';

export type Info = AssetInfo | null | undefined;

const SQUARE = { width: 116, height: 116 };
const CARD = { width: 162, height: 206 };

/** Draws an item once: methods show and fill the parts that are needed, and `hideUnUseComp` hides all others. */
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

  /** Marks a part as unused, so that `hideUnUseComp` hides it. */
  drop<T extends AssetBaseComp>(type: AssetPart<T>): this {
    const part = this.item.getComp(type);
    if (part) part.beUse = false;
    return this;
  }

  renderCompBg(path?: string): this {
    return this.fill(AssetCompBg, (part) => part.setBg(path));
  }

  /** Shows the icon; `isHead` is for heroes. */
  renderComp16(path?: string, card = false, isHead = false): this {
    return this.fill(AssetComp16, (part) => part.onRender(path, card, isHead));
  }

  /** Shows the head of a player in place of an icon. */
  renderPlayerHead(path: string): this {
    return this.fill(AssetComp16, (part) => part.showPlayer(path));
  }

  /** Shows the frame. */
  renderComp0(path?: string, ratio?: number): this {
    return this.fill(AssetComp0, (part) => part.setKuang(path).setOutRatio(ratio));
  }

  /** Shows the amount, or a level if there is a pattern for it. */
  renderComp1(num?: number, pattern?: string): this {
    return this.fill(AssetComp1, (part) => part.updateNum(num, pattern));
  }

  /** Shows the signs over a hero; for pieces and souls, only the country. */
  renderComp5(info: Info, mode: 'hero' | 'hpic' | 'hsoul' = 'hero', sign?: string): this {
    return this.fill(AssetComp5, (part) => {
      const isHero = mode === 'hero';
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

  /** Marks the two heroes of the contract. */
  renderComp25(eid?: number): this {
    const { linkHeroEid, qyHeroEid } = GameModel.inst.MHeroContract;
    return this.fill(AssetComp25, (part) => {
      if (part.ljSprite) part.ljSprite.node.active = eid === linkHeroEid;
      if (part.xsSprite) part.xsSprite.node.active = eid === qyHeroEid;
    });
  }

  /** Shows the stars of a hero. */
  renderComp20(star?: number, card = false): this {
    return this.fill(AssetComp20, (part) => {
      if (typeof star === 'number') part.setCard(card).curStarComp.setStar(star);
      else part.node.active = false;
    });
  }

  /** Shows the stars of equipment and stones. */
  renderComp7(star: number | undefined, type: StarType, layout = StateType.bot_hor): this {
    return this.fill(AssetComp7, (part) => {
      if (typeof star === 'number') part.setStar(star, type, layout);
      else part.node.active = false;
    });
  }

  /** Shows the level below the icon. */
  renderComp12(text: string, size = 20, bottom?: number): this {
    return this.fill(AssetComp12, (part) => {
      part.setLv(text).setFontSize(size);
      if (bottom !== undefined) part.setWidgetBottom(bottom);
    });
  }

  /** Shows how many pieces the player owns, and how many are needed. */
  renderComp2(has?: number, max?: number): this {
    return this.fill(AssetComp2, (part) => part.updateHas(has, max));
  }

  /** Shows a hero's stone. */
  renderComp8(info: Info): this {
    return this.fill(AssetComp8, (part) =>
      part
        .setIcon(info?.iconUrl ?? '')
        .setKuang(info?.kuang, info?.posType)
        .setLevel(info?.lv)
        .setLock(info?.lock),
    );
  }

  /** Shows the idle time in a box. */
  renderComp3(text: string): this {
    return this.fill(AssetComp3, (part) => part.updateTime(text));
  }

  /** Marks a piece. */
  renderComp18(): this {
    return this.fill(AssetComp18);
  }

  /** Shows a player's level and name. */
  renderComp22(level: string, name: string): this {
    return this.fill(AssetComp22, (part) => {
      part.lvLb.text = level;
      part.nameLb.text = name;
    });
  }

  /** Shows a short description. */
  renderComp23(text: string): this {
    return this.fill(AssetComp23, (part) => (part.decLb.text = text));
  }

  renderCompFrame(frameId: number, path: string, count?: number, isInside = false): this {
    return this.fill(AssetCompFrame, (part) => {
      part.setInside(isInside);
      part.setFrame(frameId, path, count);
    });
  }

  /** Marks a weapon with a time limit, on the tab for equipment. */
  renderComp27(expires?: number): this {
    return this.fill(AssetComp27, (part) => part.onRender(expires));
  }

  /** Marks a weapon with a time limit. */
  renderComp28(expires?: number): this {
    return this.fill(AssetComp28, (part) => part.onRender(expires));
  }

  renderCompAnim(animsMap?: ReadonlyMap<ItemAniLayer, string>): this {
    for (const [layer, paths] of animsMap ?? [])
      this.fill(AssetCompAnimCtorLayer[layer], (part) => part.draw(paths));
    return this;
  }

  /** Hides all unused parts, and also nodes that a screen has added to the item: the screen must show those again. */
  hideUnUseComp(): void {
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
