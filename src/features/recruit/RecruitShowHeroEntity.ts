import { PSC } from '../../base/PSC';
import { SysDefine } from '../../base/SysDefine';
import { Prefab } from '../../engine';
import { BindId, BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import type { Message } from '../../framework/ecs/Message';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GameModel } from '../../models/GameModel';
import type { UIRecruitShowHeroView } from './UIRecruitShowHeroView';

/** Shows the hero that a pool's full score brings, and lets the player claim him. */
@BindSys(SysDefine.RecruitShowHeroEntity)
@regClassNameSign('RecruitShowHeroEntity')
export class RecruitShowHeroEntity extends Entity<UIRecruitShowHeroView, number> {
  override prefabPath = PathDefine.recruitRewardInfo;

  override onLoadBefore(): void {
    this.addResInfo(PathDefine.assetItem, Prefab);
  }

  override onInit(): void {
    this.view.showPrize();
    this.showScore();
  }

  private showScore(): void {
    this.view.updateBar(GameModel.inst.MRecruit.getRecruitData(this.param));
  }

  @BindId(PSC.recruitReward)
  protected receiveRewardMsg({ code }: Message): void {
    if (code === 0) this.showScore();
  }
}
