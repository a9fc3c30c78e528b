import { SysDefine } from '../../../base/SysDefine';
import { BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { GameModel } from '../../../models/GameModel';
import type { UIHeroStoneTuJianPanel } from './UIHeroStoneTuJianPanel';

/** All stone sets with their bonuses. */
@BindSys(SysDefine.HeroStoneTuJianEntity)
@regClassNameSign('HeroStoneTuJianEntity')
export class HeroStoneTuJianEntity extends Entity<UIHeroStoneTuJianPanel, number> {
  override prefabPath = PathDefine.uiHead.stone.heroStoneTuJian_prefab;

  override onEnable(): void {
    this.view.updateSuitListData(GameModel.inst.MHeroStone.getSuitData(this.param));
  }
}
