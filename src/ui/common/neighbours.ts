import {
  Button,
  ClipPlayer,
  component,
  type ComponentClass,
  isValid,
  type Label,
  List,
  nameOf,
  Prefab,
  type SceneNode,
  type Sprite,
} from '../../engine';
import { format } from '../../framework/common/format';
import { convertCount } from '../../framework/common/shortNumbers';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { getHeroIconUrl } from '../../framework/helpers/neighbours';
import { PathDefine } from '../../framework/loader/PathDefine';
import { managers } from '../../framework/managers';
import { RefDataMgr } from '../../config/RefDataMgr';
import { ASSET } from '../../base/ASSET';
import { Ref } from '../../base/Ref';
import type { Asset } from '../../base/tables';
import type { Rec } from '../../net/schema/fields';
import type { SpriteLoader } from '../display/SpriteLoader';
import type { StateView } from '../display/StateView';

/*
 * The little that screens need of items and rewards, whose own folder is still to come and will be imported in its
 * place.
 */

declare global {
  interface Components {
    AssetComp26: AssetComp26;
    AssetCompAnim: AssetCompAnim;
    AssetCompFrame: AssetCompFrame;
    AssetDefaultComp: AssetDefaultComp;
    AssetShowList: AssetShowList;
    CostItemComp: CostItemComp;
  }
}

// ---------------------------------------------------------------- Records

/** What some replies carry as a reward. */
export type RewardRecord = Pick<Rec<'AssetItem'>, 'proId' | 'subId' | 'num'>;

/** An item or a reward, ready to be shown. */
export interface AssetInfo {
  proId: number;
  subId: number;
  num: number;
  param?: number;
  name: string;
  /** 1 white to 9 cyan. */
  quality: number;
  /** The path of a picture. */
  iconUrl: string;
  /** Of a hero, in tenths. */
  star?: number;
  /** Of a weapon: its levels, what washing gave it, and its end in seconds, 0 for none. */
  lv?: readonly number[];
  wa?: readonly number[];
  tsp?: number;
}

type Look = Pick<AssetInfo, 'name' | 'quality' | 'iconUrl' | 'star'>;

/** From the elements of an asset as tables hold it: [kind, amount] or [kind, id, amount, parameter]. */
export function genAssetInfo(...asset: Asset): AssetInfo {
  const [proId, subId, num, param] = asset.length === 2 ? [asset[0], 0, asset[1]] : asset;
  return { proId: proId!, subId: subId!, num: num!, param, ...lookOf(proId!, subId!, param) };
}

export const genAssetInfoAry = (assets?: readonly Asset[] | null): AssetInfo[] =>
  (assets ?? []).map((asset) => genAssetInfo(...asset));

export const genAssetInfoAryByReward = (rewards?: readonly RewardRecord[] | null): AssetInfo[] =>
  (rewards ?? []).map(({ proId, subId, num }) => genAssetInfo(proId, subId, num));

/** Of items as the server sends them. Weapons differ from each other: each gets a record of its own. */
export const genAssetInfoAryByAssetItem = (items?: readonly Rec<'AssetItem'>[] | null): AssetInfo[] =>
  (items ?? []).flatMap(({ proId, subId, num, param }) =>
    proId === ASSET.weapon
      ? Array.from({ length: num }, () => genAssetInfo(proId, subId, 1, param))
      : [genAssetInfo(proId, subId, num, param)],
  );

/** Of things, money, heroes and their pieces; others are still nameless. */
function lookOf(proId: number, subId: number, param = 0): Look {
  const tables = RefDataMgr.inst;
  if (proId === ASSET.hpic) {
    const row = tables.getRefData(Ref.HeroPic)?.find(({ sub_id }) => sub_id === subId);
    if (row) return { ...textsOf(row), iconUrl: format(PathDefine.heroIcon, row.image) };
  }
  if (proId === ASSET.hero) {
    const hero = tables.getRefDic(Ref.Hero)?.get(subId);
    if (hero)
      return {
        name: TextLanguage.getText(hero.familyName),
        quality: hero.quality + 2,
        iconUrl: getHeroIconUrl(subId, 1),
        star: param || hero.baseStar,
      };
  }
  const rows = [...(tables.getRefData(Ref.item) ?? []), ...(tables.getRefData(Ref.money) ?? [])];
  const row = rows.find(({ item_id, sub_id }) => item_id === proId && sub_id === subId);
  return row
    ? { ...textsOf(row), iconUrl: format(PathDefine.iconItem, row.image) }
    : { name: '', quality: 1, iconUrl: '' };
}

const textsOf = (row: { item_name: number; quality: number }) => ({
  name: TextLanguage.getText(row.item_name),
  quality: row.quality,
});

// ---------------------------------------------------------------- Looks

/** Stands on the root of an item. */
@component('AssetDefaultComp')
export class AssetDefaultComp extends BaseComponent {
  info?: AssetInfo;
  icon!: SpriteLoader;
  numLb!: Label;
  nameLb!: Label;
  /** By quality; 0 shows nothing. */
  look!: StateView;

  /** A part that not every item has, if this one has it. */
  getComp<T extends BaseComponent>(type: AssetPart<T>): T | null {
    return this.node.find(nameOf(type))?.getComponent(type) ?? null;
  }

  /** Gives it the part. Nothing when the part's prefab is not loaded. */
  registComp<T extends BaseComponent>(type: AssetPart<T>): T | null {
    const part = managers.LoadMgr.inst.get(type.prefabPath, Prefab)?.instantiate();
    if (!part) return null;
    part.name = nameOf(type);
    this.node.addChild(part);
    return part.getComponent(type);
  }
}

interface AssetPart<T extends BaseComponent> extends ComponentClass<T> {
  readonly prefabPath: string;
}

/** Says that the player has received it. */
@component('AssetComp26')
export class AssetComp26 extends BaseComponent {
  static readonly prefabPath = PathDefine.assetItem26;
  spBg!: Sprite;
  spGet!: Sprite;

  isGot(flag: boolean): void {
    this.spBg.node.active = this.spGet.node.active = flag;
  }
}

/** Moving pictures below its node, each a prefab with a clip. */
@component('AssetCompAnim')
export class AssetCompAnim extends BaseComponent {
  #shown = '';

  /** Several paths are joined by "#". */
  setAnimation(paths: string): void {
    this.stop();
    this.#shown = paths;
    for (const path of paths.split('#').filter(Boolean)) void this.#play(path, paths);
  }

  stop(): void {
    this.#shown = '';
    this.node.destroyChildren();
  }

  async #play(path: string, paths: string): Promise<void> {
    const prefab = await this._load(path, Prefab);
    if (!prefab || !isValid(this) || this.#shown !== paths) return;
    const picture = prefab.instantiate();
    this.node.addChild(picture);
    picture.getComponent(ClipPlayer)?.play();
  }
}

/** A player's frame. Those that count how often they were won do not show it so far. */
@component('AssetCompFrame')
export class AssetCompFrame extends BaseComponent {
  iconSp!: Sprite;

  setFrame(_frameId: number, path: string, _count = 0): void {
    void this.iconSp.url(this, path);
  }
}

/** What something costs. */
@component('CostItemComp')
export class CostItemComp extends BaseComponent {
  lbNum!: Label;
}

export function renderAsset(item: AssetDefaultComp, info: AssetInfo): void {
  item.info = info;
  item.look.CurState = info.quality;
  item.numLb.text = convertCount(info.num);
  item.nameLb.text = info.name;
  void item.icon.url(item, info.iconUrl);
}

/** What a tap on an item does: so far it only names it. */
export const getAssetClickTipFunc = (info: AssetInfo): (() => void) | undefined =>
  info.name ? () => managers.Global.showTip(info.name) : undefined;

/** From now on a tap on the item does just that. */
export function onClickTipAsset({ node }: AssetDefaultComp, info: AssetInfo): void {
  if (!node.getComponent(Button)) node.addComponent(Button);
  node.off('click');
  node.on('click', () => getAssetClickTipFunc(info)?.());
}

/** Shows items in the list on its node, each with its tip. The prefab `assetItem` must be loaded. */
@component('AssetShowList')
export class AssetShowList extends BaseComponent {
  setListNum(infos: readonly AssetInfo[] | null | undefined): void {
    if (!infos?.length) return;
    const list = this.node.getComponent(List)!;
    list.tmpGenFunc = makeItem;
    list.renderEvent = (row, i) => {
      const item = row.getComponent(AssetDefaultComp)!;
      renderAsset(item, infos[i]!);
      onClickTipAsset(item, infos[i]!);
    };
    list.clear();
    list.numItems = infos.length;
  }
}

const makeItem = (): SceneNode => managers.LoadMgr.inst.get(PathDefine.assetItem, Prefab)!.instantiate();
