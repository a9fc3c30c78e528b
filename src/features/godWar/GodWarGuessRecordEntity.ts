import { PSC } from '../../base/PSC';
import { SysDefine } from '../../base/SysDefine';
import { BindId, BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import type { Message } from '../../framework/ecs/Message';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GodWarGuessRecords } from './GodWarGuessRecords';
import { LOCAL_WAR } from './wars';

@BindSys(SysDefine.GodWarGuessRecord)
@regClassNameSign('GodWarGuessRecordEntity')
export class GodWarGuessRecordEntity extends GodWarGuessRecords {
  override prefabPath = PathDefine.uiHead.godWar.godWarGuessRecord_prefab;
  protected readonly war = LOCAL_WAR;
  protected readonly red = 'godWarGuessAward';

  @BindId(PSC.GodWarGuessAward)
  protected _recvMsg({ code }: Message): void {
    if (code === 0) this.refresh();
  }
}
