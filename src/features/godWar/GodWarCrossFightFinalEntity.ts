import { PSC } from '../../base/PSC';
import { SysDefine } from '../../base/SysDefine';
import { BindIdArray, BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import type { Message } from '../../framework/ecs/Message';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GodWarBracket } from './GodWarBracket';
import type { GodWarCrossFightFinalView } from './GodWarCrossFightFinalView';
import { CrossArea } from './GodWarDefine';
import { GodWarHelper } from './GodWarHelper';
import { CROSS_WAR } from './wars';

@BindSys(SysDefine.GodWarCrossFightFinal)
@regClassNameSign('GodWarCrossFightFinalEntity')
export class GodWarCrossFightFinalEntity extends GodWarBracket<GodWarCrossFightFinalView> {
  override prefabPath = PathDefine.uiHead.godWarCross.godWarCrossFightFinal_prefab;
  protected readonly war = CROSS_WAR;
  protected places = () => GodWarHelper.getCrossPitPoss(CrossArea.Final);
  protected area = () => CrossArea.Final - 1;

  @BindIdArray([PSC.GodWarCrossMapInfo, PSC.GodWarCrossGuessInfo, PSC.GodWarCrossGuess])
  protected _recvMsg({ code }: Message): void {
    if (code === 0) void this.refresh();
  }
}
