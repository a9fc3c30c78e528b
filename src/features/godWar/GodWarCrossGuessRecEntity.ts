import { PSC } from '../../base/PSC';
import { SysDefine } from '../../base/SysDefine';
import { BindId, BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import type { Message } from '../../framework/ecs/Message';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GodWarGuessRecords } from './GodWarGuessRecords';
import { CROSS_WAR } from './wars';

@BindSys(SysDefine.GodWarCrossGuessRec)
@regClassNameSign('GodWarCrossGuessRecEntity')
export class GodWarCrossGuessRecEntity extends GodWarGuessRecords {
  override prefabPath = PathDefine.uiHead.godWar.godWarGuessRecord_prefab;
  protected readonly war = CROSS_WAR;
  protected readonly red = 'godWarCrossGuessAward';

  @BindId(PSC.GodWarCrossGuessAward)
  protected _recvMsg({ code }: Message): void {
    if (code === 0) this.refresh();
  }
}
