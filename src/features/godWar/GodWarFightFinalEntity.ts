import { PSC } from '../../base/PSC';
import { SysDefine } from '../../base/SysDefine';
import { BindIdArray, BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import type { Message } from '../../framework/ecs/Message';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GodWarBracket } from './GodWarBracket';
import { HalfArea } from './GodWarDefine';
import type { GodWarFightFinalView } from './GodWarFightFinalView';
import { GodWarHelper } from './GodWarHelper';
import { LOCAL_WAR } from './wars';

@BindSys(SysDefine.GodWarFightFinal)
@regClassNameSign('GodWarFightFinalEntity')
export class GodWarFightFinalEntity extends GodWarBracket<GodWarFightFinalView> {
  override prefabPath = PathDefine.uiHead.godWar.godWarFightFinal_prefab;
  protected readonly war = LOCAL_WAR;
  protected places = () => GodWarHelper.getPitPoss(HalfArea.Final);
  protected area = () => HalfArea.Final - 1;

  @BindIdArray([PSC.GodWarMapInfo, PSC.GodWarGuessInfo, PSC.GodWarGuess])
  protected _recvMsg({ code }: Message): void {
    if (code === 0) void this.refresh();
  }
}
