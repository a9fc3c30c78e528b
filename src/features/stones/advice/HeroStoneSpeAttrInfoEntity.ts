import { SysDefine } from '../../../base/SysDefine';
import { BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { GameModel } from '../../../models/GameModel';
import type { UIHeroStoneSpeAttrInfo } from './UIHeroStoneSpeAttrInfo';

/** Additional attributes that a team gets when its stones reach certain levels. */
@BindSys(SysDefine.HeroStoneSpeAttrInfoEntity)
@regClassNameSign('HeroStoneSpeAttrInfoEntity')
export class HeroStoneSpeAttrInfoEntity extends Entity<
  UIHeroStoneSpeAttrInfo,
  { eid: number; teamNo?: number }
> {
  override prefabPath = PathDefine.uiHead.stone.heroStoneSpeAttrInfo_prefab;

  override onInit(): void {
    const { eid, teamNo } = this.param;
    const goals = GameModel.inst.MHeroStone.getHeroOtherStoneAttrData(eid, teamNo);
    this.view.items.forEach((item, i) => {
      item.node.active = goals[i] !== undefined;
      if (goals[i]) item.updateView(goals[i]);
    });
  }
}
