import { PSC } from '../../base/PSC';
import { SysDefine } from '../../base/SysDefine';
import { BindIdArray, BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import type { Message } from '../../framework/ecs/Message';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GameModel } from '../../models/GameModel';
import { GodWarBracket } from './GodWarBracket';
import type { GodWarCrossFightGroupView } from './GodWarCrossFightGroupView';
import { GodWarHelper } from './GodWarHelper';
import type { GodWarPlace } from './GodWarModel';
import { CROSS_WAR } from './wars';

/** One of the four groups; the parameter is the system id of its tab. */
@BindSys(SysDefine.GodWarCrossFight1)
@BindSys(SysDefine.GodWarCrossFight2)
@BindSys(SysDefine.GodWarCrossFight3)
@BindSys(SysDefine.GodWarCrossFight4)
@regClassNameSign('GodWarCrossFightGroupEntity')
export class GodWarCrossFightGroupEntity extends GodWarBracket<GodWarCrossFightGroupView, number> {
  override prefabPath = PathDefine.uiHead.godWarCross.godWarCrossFightGroup_prefab;
  protected readonly war = CROSS_WAR;
  protected places = () => GodWarHelper.getCrossPitPoss(GodWarHelper.sysIdToCrossArea(this.param));
  protected area = () => GodWarHelper.sysIdToCrossArea(this.param) - 1;

  protected override placeAt(pos: number): GodWarPlace | undefined {
    return GameModel.inst.MGodWarCross.getGroupPosMap(pos);
  }

  @BindIdArray([PSC.GodWarCrossMapInfo, PSC.GodWarCrossGuessInfo, PSC.GodWarCrossGuess])
  protected _recvMsg({ code }: Message): void {
    if (code === 0) void this.refresh();
  }
}
