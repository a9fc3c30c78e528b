import type { PKey } from '../../../base/PKey';
import { SysDefine } from '../../../base/SysDefine';
import { BindId, BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import { MsgDefine } from '../../../framework/ecs/MsgDefine';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { GameModel } from '../../../models/GameModel';
import type { SortItem } from '../StoneDefine';
import type { UIHeroStoneExpendMainAttrMain } from './UIHeroStoneExpendMainAttrMain';

/** Filter: chooses the main attribute of stones. */
@BindSys(SysDefine.StoneExpendMainAttrSelect)
@regClassNameSign('HeroStoneExpendMainAttrEntity')
export class HeroStoneExpendMainAttrEntity extends Entity<
  UIHeroStoneExpendMainAttrMain,
  { pkey: PKey | 0; pos: readonly number[] }
> {
  override prefabPath = PathDefine.uiHead.stone.stoneExpend.stoneSelectMainAttrInfo_prefab;

  override onInit(): void {
    const items = GameModel.inst.MHeroStone.getStoneExpendMainAttrData(this.param.pos);
    this.view.updateAttrListData(items, this.getSelectIndex(items));
  }

  getSelectIndex(items: readonly SortItem[]): number {
    return items.findIndex(({ childSortType }) => childSortType === this.param.pkey);
  }

  @BindId(MsgDefine.HeroStoneExpendMainAttr)
  protected onReciceMsg(): void {
    this.dispose();
  }
}
