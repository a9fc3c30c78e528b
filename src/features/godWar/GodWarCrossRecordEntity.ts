import { PSC } from '../../base/PSC';
import { SysDefine } from '../../base/SysDefine';
import { BindId, BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import type { Reply } from '../../framework/hub/GameMgr';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GodWarRecords } from './GodWarRecords';
import { CROSS_WAR } from './wars';

@BindSys(SysDefine.GodWarCrossRecord)
@regClassNameSign('GodWarCrossRecordEntity')
export class GodWarCrossRecordEntity extends GodWarRecords {
  override prefabPath = PathDefine.uiHead.godWar.godWarRecord_prefab;
  protected readonly war = CROSS_WAR;

  @BindId(PSC.GodWarCrossLogs)
  protected _recvMsg(reply: Reply<PSC.GodWarCrossLogs>): void {
    this.show(reply);
  }
}
