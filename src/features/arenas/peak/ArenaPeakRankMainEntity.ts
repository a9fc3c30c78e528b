import { PSC } from '../../../base/PSC';
import { SysDefine } from '../../../base/SysDefine';
import { BindIdArray, BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import type { Message } from '../../../framework/ecs/Message';
import { PathDefine } from '../../../framework/loader/PathDefine';
import type { UIArenaPeakRank } from './UIArenaPeakRank';

/** The rankings of the peak arena, also between its seasons. */
@BindSys(SysDefine.ArenaPeakRankMainEntity)
@regClassNameSign('ArenaPeakRankMainEntity')
export class ArenaPeakRankMainEntity extends Entity<UIArenaPeakRank> {
  override prefabPath = PathDefine.uiHead.arenaPeak.arenaPeakRankMain_prefab;

  @BindIdArray([PSC.TopArenaChallenge, PSC.TopArenaPushScore, PSC.TopArenaInfo])
  protected _onScore({ code }: Message): void {
    if (code === 0) this.view.uiRank.updateRankData();
  }
}
