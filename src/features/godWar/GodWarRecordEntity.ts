import { PSC } from '../../base/PSC';
import { SysDefine } from '../../base/SysDefine';
import { BindId, BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import type { Reply } from '../../framework/hub/GameMgr';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GodWarRecords } from './GodWarRecords';
import { LOCAL_WAR } from './wars';

@BindSys(SysDefine.GodWarRecord)
@regClassNameSign('GodWarRecordEntity')
export class GodWarRecordEntity extends GodWarRecords {
  override prefabPath = PathDefine.uiHead.godWar.godWarRecord_prefab;
  protected readonly war = LOCAL_WAR;

  @BindId(PSC.GodWarLogs)
  protected _recvMsg(reply: Reply<PSC.GodWarLogs>): void {
    this.show(reply);
  }
}
