import { SysDefine } from '../../../base/SysDefine';
import { Prefab } from '../../../engine';
import { BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import { PathDefine } from '../../../framework/loader/PathDefine';
import type { StoneRecord } from '../StoneDefine';
import type { UIStoneUpLvInfo } from './UIStoneUpLvInfo';

/** Shows how a stone's attributes have changed with a new level. */
@BindSys(SysDefine.HeroStoneLvUpInfoEntity)
@regClassNameSign('HeroStoneLvUpInfoEntity')
export class HeroStoneLvUpInfoEntity extends Entity<
  UIStoneUpLvInfo,
  readonly [stid: number, oldLevel: number, old: StoneRecord]
> {
  override prefabPath = PathDefine.stoneUpLvInfo;

  override onLoadBefore(): void {
    this.addResInfo(PathDefine.uiHead.tysys.sysstone.heroStoneItem_prefab, Prefab);
  }

  override onInit(): void {
    this.view.updateData(...this.param);
  }
}
