import { PSC } from '../../base/PSC';
import { SysDefine } from '../../base/SysDefine';
import { BindIdArray, BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import type { Message } from '../../framework/ecs/Message';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GodWarBracket } from './GodWarBracket';
import { HalfArea } from './GodWarDefine';
import type { GodWarFightTopBotView } from './GodWarFightTopBotView';
import { GodWarHelper } from './GodWarHelper';
import { LOCAL_WAR } from './wars';

/** One half of the bracket; the parameter is true for the upper half. */
@BindSys(SysDefine.GodWarFightTop)
@BindSys(SysDefine.GodWarFightBot)
@regClassNameSign('GodWarFightTopBotEntity')
export class GodWarFightTopBotEntity extends GodWarBracket<GodWarFightTopBotView, boolean> {
  override prefabPath = PathDefine.uiHead.godWar.godWarFightTopBot_prefab;
  protected readonly war = LOCAL_WAR;

  protected places(): readonly number[] {
    return GodWarHelper.getPitPoss(this.param ? HalfArea.Top : HalfArea.Bot);
  }

  protected area(): number {
    return this.param ? 0 : 1;
  }

  @BindIdArray([PSC.GodWarMapInfo, PSC.GodWarGuessInfo, PSC.GodWarGuess])
  protected _recvMsg({ code }: Message): void {
    if (code === 0) void this.refresh();
  }
}
