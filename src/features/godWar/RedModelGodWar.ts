import { SysDefine } from '../../base/SysDefine';
import { BindIdArray } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import type { Message } from '../../framework/ecs/Message';
import { GameModel } from '../../models/GameModel';
import { HalfArea } from './GodWarDefine';
import { GodWarHelper } from './GodWarHelper';
import { GodWarRedModel } from './GodWarRedModel';
import { callsOf, localMessages } from './rules/messages';

@regClassNameSign('RedModelGodWar')
export class RedModelGodWar extends GodWarRedModel {
  constructor() {
    super({
      sysId: SysDefine.S57,
      ids: localMessages,
      model: () => GameModel.inst.MGodWar,
      areas: [HalfArea.Top, HalfArea.Bot, HalfArea.Final].map(GodWarHelper.getPitPoss),
      keys: {
        open: 'godWarOpen',
        tab: 'godWarFightTab{0}',
        guess: 'godWarGuess{0}{1}',
        firstGuess: 'godWarFirstGuess',
        award: 'godWarGuessAward',
      },
    });
  }

  @BindIdArray(callsOf(localMessages))
  protected _recvMsg(message: Message): void {
    this.take(message);
  }
}
