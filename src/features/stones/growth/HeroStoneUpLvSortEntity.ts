import { SysDefine } from '../../../base/SysDefine';
import { formats } from '../../../framework/common/format';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { BindId, BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import { MsgDefine } from '../../../framework/ecs/MsgDefine';
import { PathDefine } from '../../../framework/loader/PathDefine';
import type { UIHeroStoneUpLvSortMain } from './UIHeroStoneUpLvSortMain';

const STARS = [2, 3, 4, 5, 6];

/** Lets the player choose up to which star the quick selection takes stones. */
@BindSys(SysDefine.HeroStoneUpLvSortEntity)
@regClassNameSign('HeroStoneUpLvSortEntity')
export class HeroStoneUpLvSortEntity extends Entity<UIHeroStoneUpLvSortMain, number> {
  override prefabPath = PathDefine.uiHead.stone.heroStoneUpLvSortMain_prefab;

  override onInit(): void {
    const pattern = TextLanguage.getText(Strings.s300175);
    const choices = STARS.map((star) => ({ star, name: formats(pattern, star) }));
    this.view.updateListData(choices, STARS.indexOf(this.param));
  }

  @BindId(MsgDefine.HeroStoneUpLvSort)
  protected onReciveHeroStoneUpLvSort(): void {
    this.dispose();
  }
}
