import { SysDefine } from '../../base/SysDefine';
import { BindIdArray } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import type { Message } from '../../framework/ecs/Message';
import { GameModel } from '../../models/GameModel';
import { CrossArea } from './GodWarDefine';
import { GodWarHelper } from './GodWarHelper';
import { GodWarRedModel } from './GodWarRedModel';
import { callsOf, crossMessages } from './rules/messages';

const { One, Tow, Three, Four, Final } = CrossArea;

@regClassNameSign('RedModelGodWarCross')
export class RedModelGodWarCross extends GodWarRedModel {
  constructor() {
    super({
      sysId: SysDefine.S99,
      ids: crossMessages,
      model: () => GameModel.inst.MGodWarCross,
      areas: [One, Tow, Three, Four, Final].map(GodWarHelper.getCrossPitPoss),
      keys: {
        open: 'godWarCrossOpen',
        tab: 'godWarCrossFightTab{0}',
        guess: 'godWarCrossGuess{0}{1}',
        firstGuess: 'godWarCrossFirstGuess',
        award: 'godWarCrossGuessAward',
      },
    });
  }

  @BindIdArray(callsOf(crossMessages))
  protected _recvMsg(message: Message): void {
    this.take(message);
  }
}
