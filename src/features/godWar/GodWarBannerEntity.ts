import { PSC } from '../../base/PSC';
import { SysDefine } from '../../base/SysDefine';
import { BindIdArray, BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import type { Message } from '../../framework/ecs/Message';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GameModel } from '../../models/GameModel';
import type { GodWarBannerView } from './GodWarBannerView';

/** The banner in the town that tells how the local god war stands. */
@BindSys(SysDefine.GodWarBanner)
@regClassNameSign('GodWarBannerEntity')
export class GodWarBannerEntity extends Entity<GodWarBannerView> {
  override prefabPath = PathDefine.uiHead.godWar.godWarBanner_prefab;

  override onInit(): void {
    GameModel.inst.MGodWar.initData();
    this.refresh();
  }

  @BindIdArray([PSC.GodWarInfo, PSC.GodWarMapInfo])
  protected _recvMsg({ code }: Message): void {
    if (code === 0) this.refresh();
  }

  private refresh(): void {
    const { stageType, isdueling } = GameModel.inst.MGodWar;
    this.view.updateStage(stageType).updateRankCd(isdueling === 1);
  }
}
