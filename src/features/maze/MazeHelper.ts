import { Ref } from '../../base/Ref';
import { ASSET } from '../../base/ASSET';
import { HeroUtil } from '../../battle/engine/formulas/HeroUtil';
import type { GoodsItemComp } from '../commerce/GoodsItemComp';
import { RefDataMgr } from '../../config/RefDataMgr';
import { type SceneNode, Sprite } from '../../engine';
import { format } from '../../framework/common/format';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { setLabel } from '../../framework/common/setLabel';
import { Singleton } from '../../framework/ecs/Singleton';
import { PathDefine } from '../../framework/loader/PathDefine';
import type { LoadOwner } from '../../framework/managers';
import { AssetHelp, renderAsset } from '../../items/AssetHelper';
import { AssetDefaultComp } from '../../items/AssetDefaultComp';
import { Hero } from '../../items/builders';
import { GameModel } from '../../models/GameModel';
import type { Rec } from '../../net/schema/fields';
import { GridLook, MazeEventType, MazeGridStatus } from './MazeDefine';
import type { MazeGridItemEntity } from './MazeGridItemEntity';
import { nextTiles, rowOf } from './rules/way';

export { MazeEventType, MazeGridStatus };

const itemSizeW = 146;
const itemSizeH = 125;
/** Position and gaps of the tiles, by maze. */
const originY_T = [150, 250, 250];
const diffX = [6, 6, 5];
const diffY = [12, 6, 5];

const PALE = 0.6;
/** Numbers of the pictures for tiles. */
const BG = { start: 1, walked: 2, ahead: 5 };

type HeroBrief = Pick<Rec<'HeroBrief'>, 'id' | 'lv' | 'star'>;

/** Calculates the positions and states of tiles, and fills the cards of finds, heroes and goods. */
export class MazeHelper extends Singleton<MazeHelper>() {
  // ---------------------------------------------------------------- the map

  getGridPosXByCountIndex(mazeId: number, count: number, index: number): number {
    return (index - (count - 1) / 2) * (itemSizeW + 2 * (diffX[mazeId - 1] ?? 0));
  }

  /** `line` is counted from the top. */
  getGridTTBPosYByLine(mazeId: number, line: number): number {
    return (originY_T[mazeId - 1] ?? 0) - line * (itemSizeH / 2 + (diffY[mazeId - 1] ?? 0));
  }

  getNextGrids(tile: number, row: readonly number[]): number[] {
    return nextTiles(tile).filter((next) => row.includes(next));
  }

  getGridStatus(walks: readonly number[], tile: number): MazeGridStatus {
    const last = walks.at(-1) ?? 0;
    if (walks.includes(tile)) {
      const isWaiting = tile === last && GameModel.inst.MMaze.getLastEvt() > 0;
      return isWaiting ? MazeGridStatus.Normal : MazeGridStatus.Pass;
    }
    const ahead = rowOf(tile) - walks.length;
    if (ahead > 1) return MazeGridStatus.Stop;
    const isNear = ahead === 1 && this.getNextGrids(last, [tile]).length > 0;
    return isNear ? MazeGridStatus.Normal : MazeGridStatus.Miss;
  }

  setGridItemShow(item: MazeGridItemEntity, type: MazeEventType, status: MazeGridStatus, show = -1): void {
    const { plain, shown, hidden } = GridLook;
    const draw = (bg: number, look: GridLook, alpha = 1) =>
      item.setUIBg(format(PathDefine.mazeGridItemBg, bg)).setUIState(look).setUIAlpha(alpha);
    if (type === MazeEventType.Start) draw(BG.start, plain);
    else if (status === MazeGridStatus.Pass) draw(BG.walked, plain);
    else if (status === MazeGridStatus.Miss) draw(BG.ahead, plain, PALE);
    else if (status === MazeGridStatus.Stop && show !== 1 && Number(type) !== -1) draw(BG.ahead, hidden);
    else draw(BG.ahead, shown).setUIEvtSp(format(PathDefine.mazeGridItemEvent, type));
  }

  // ---------------------------------------------------------------- cards

  renderEquipItem(owner: LoadOwner, node: SceneNode, id: number): void {
    const row = RefDataMgr.inst.getRefDic(Ref.MazeEquip)?.get(id);
    const card = node.find('card');
    if (!row || !card) return;
    const { color, icon, name, des } = row;
    void card.find('img_BG')!.getComponent(Sprite)!.url(owner, format(PathDefine.mazeEquipBg, color));
    void card.find('img_icon')!.getComponent(Sprite)!.url(owner, format(PathDefine.mazeEquipIcon, icon));
    setLabel(card, 'label_name', TextLanguage.getText(name));
    setLabel(card, 'label_info', TextLanguage.getText(des));
  }

  renderHeroItem(node: SceneNode, hero: HeroBrief): void {
    const item = node.find('bg/assetItem')!.getComponent(AssetDefaultComp)!;
    AssetHelp.getAssetItem(item, ASSET.hero);
    renderAsset(item, Hero.genDetailCustom(hero.id, hero.lv, hero.star));
    setLabel(node, 'cm_di_01/powerLb', this.powerOf(hero));
  }

  powerOf({ id, lv, star }: HeroBrief): number {
    return HeroUtil.calcHeroPowerByPVP(HeroUtil.makeHeroProperty({ id, star, lv }));
  }

  renderShopItem(cell: GoodsItemComp, record: Rec<'GoodsRecord'>, isOnlyShown: boolean): void {
    const row = RefDataMgr.inst.getRefDic(Ref.Goods)?.get(record.goodsId);
    if (row) cell.updateViewByMaze(row, record, isOnlyShown);
  }
}
