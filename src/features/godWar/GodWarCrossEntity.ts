import { PSC } from '../../base/PSC';
import { SysDefine } from '../../base/SysDefine';
import { BindId, BindIdArray, BindSys, getBindSysCtor } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import type { Entity } from '../../framework/ecs/Entity';
import { regInterfaceSign } from '../../framework/ecs/interfaceSigns';
import type { Message } from '../../framework/ecs/Message';
import { MsgDefine } from '../../framework/ecs/MsgDefine';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GameRedModel } from '../../navigation/GameRedModel';
import type { GodWarCrossView } from './GodWarCrossView';
import { GodWarHost } from './GodWarHost';
import { CROSS_WAR } from './wars';

@BindSys(SysDefine.S99, [
  SysDefine.GodWarCrossReady,
  SysDefine.GodWarCrossFight,
  SysDefine.GodWarCrossDisplay,
])
@regClassNameSign('GodWarCrossEntity')
@regInterfaceSign('IS_ISysIdTabEntity')
export class GodWarCrossEntity extends GodWarHost<GodWarCrossView> {
  override prefabPath = PathDefine.uiHead.godWarCross.godWarCross_prefab;
  protected readonly war = CROSS_WAR;
  protected readonly reds = GameRedModel.inst.MGodWarCross;

  switchTabBySysId(sysId: number, param?: unknown): Promise<Entity | null> {
    return this.switchTab(getBindSysCtor(sysId), param, this.view.tabNode);
  }

  @BindIdArray([PSC.GodWarCrossInfo, PSC.GodWarCrossMapInfo, PSC.GodWarCrossGuessInfo])
  protected _recvMsg({ code }: Message): void {
    if (code === 0) this.follow();
  }

  @BindId(MsgDefine.closeGodWarCross)
  protected _recvClose(): void {
    this.dispose();
  }
}
