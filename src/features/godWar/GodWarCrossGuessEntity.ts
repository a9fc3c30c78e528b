import { PSC } from '../../base/PSC';
import { SysDefine } from '../../base/SysDefine';
import { BindId, BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import type { Message } from '../../framework/ecs/Message';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GodWarGuessScreen } from './GodWarGuessScreen';
import { CROSS_WAR } from './wars';

@BindSys(SysDefine.GodWarCrossGuess)
@regClassNameSign('GodWarCrossGuessEntity')
export class GodWarCrossGuessEntity extends GodWarGuessScreen {
  override prefabPath = PathDefine.uiHead.godWar.godWarGuess_prefab;
  protected readonly war = CROSS_WAR;

  @BindId(PSC.GodWarCrossGuess)
  protected _recvMsg({ code }: Message): void {
    this.closeWhenDone(code);
  }
}
