import { SysDefine } from '../../../base/SysDefine';
import { BindId, BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import { MsgDefine } from '../../../framework/ecs/MsgDefine';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { GameModel } from '../../../models/GameModel';
import { type SortItem, StoneClassify, type SuitOption } from '../StoneDefine';
import type { UIHeroStoneTypeSelectMain } from './UIHeroStoneTypeSelectMain';

type Param = { showType: 1; data: SuitOption } | { showType: 2; data: SortItem };

/** Lets the player choose a set, or what a list is sorted by. */
@BindSys(SysDefine.HeroStoneTypeSelectEntity)
@regClassNameSign('HeroStoneTypeSelectEntity')
export class HeroStoneTypeSelectEntity extends Entity<UIHeroStoneTypeSelectMain, Param> {
  override prefabPath = PathDefine.uiHead.stone.itemView.heroStoneTypeSort_prefab;

  override onInit(): void {
    const { MHeroStone } = GameModel.inst;
    const { param } = this;
    if (param.showType === 1) return this.view.updateSuitListData(MHeroStone.getSelectSuitSortData());
    const items = MHeroStone.getSelectAttrSortData(true);
    this.view.updateAttrListData(items, this.getSelectIndex(items, param.data));
  }

  /** The index of the current choice; 0 if it isn't in the list. */
  getSelectIndex(items: readonly SortItem[], current: SortItem): number {
    const at = items.findIndex(
      ({ sortType, childSortType }) =>
        sortType === current.sortType &&
        (sortType !== StoneClassify.attr || childSortType === current.childSortType),
    );
    return Math.max(at, 0);
  }

  @BindId(MsgDefine.HeroStoneSelectType)
  protected onReciceMsg(): void {
    this.dispose();
  }
}
