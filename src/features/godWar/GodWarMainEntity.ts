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
import { GodWarHost } from './GodWarHost';
import type { GodWarMainView } from './GodWarMainView';
import { LOCAL_WAR } from './wars';

@BindSys(SysDefine.S57, [SysDefine.GodWarReady, SysDefine.GodWarFight, SysDefine.GodWarDisplay])
@regClassNameSign('GodWarMainEntity')
@regInterfaceSign('IS_ISysIdTabEntity')
export class GodWarMainEntity extends GodWarHost<GodWarMainView> {
  override prefabPath = PathDefine.uiHead.godWar.godWarMain_prefab;
  protected readonly war = LOCAL_WAR;
  protected readonly reds = GameRedModel.inst.MGodWar;

  switchTabBySysId(sysId: number, param?: unknown): Promise<Entity | null> {
    this.view.title.active = sysId !== SysDefine.GodWarDisplay;
    return this.switchTab(getBindSysCtor(sysId), param, this.view.tab);
  }

  @BindIdArray([PSC.GodWarInfo, PSC.GodWarMapInfo, PSC.GodWarGuessInfo])
  protected _recvMsg({ code }: Message): void {
    if (code === 0) this.follow();
  }

  @BindId(MsgDefine.closeGodWar)
  protected _recvClose(): void {
    this.dispose();
  }
}
