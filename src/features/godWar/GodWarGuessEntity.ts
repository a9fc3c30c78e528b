import { PSC } from '../../base/PSC';
import { SysDefine } from '../../base/SysDefine';
import { BindId, BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import type { Message } from '../../framework/ecs/Message';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GodWarGuessScreen } from './GodWarGuessScreen';
import { LOCAL_WAR } from './wars';

@BindSys(SysDefine.GodWarGuess)
@regClassNameSign('GodWarGuessEntity')
export class GodWarGuessEntity extends GodWarGuessScreen {
  override prefabPath = PathDefine.uiHead.godWar.godWarGuess_prefab;
  protected readonly war = LOCAL_WAR;

  @BindId(PSC.GodWarGuess)
  protected _recvMsg({ code }: Message): void {
    this.closeWhenDone(code);
  }
}
