import { GameCFG } from '../../../launcher/GameCFG';
import { Http } from '../../../launcher/Http';
import { MainMgr } from '../../../launcher/login/MainMgr';
import { GameModel } from '../../../models/GameModel';
import { formOf } from './formOf';
import { withKey } from './withKey';

/** The answer to a gift code; a `code` other than 0 means that it was refused. */
interface CodeReply {
  code: number;
  msg?: string;
}

/** Uses a gift code. The rewards arrive with the message `PlayerCDK`. Rejects when the service doesn't answer. */
export async function sendGiftCode(number: string): Promise<CodeReply> {
  const form = formOf({
    channelId: GameCFG.creativeId,
    serverId: MainMgr.getInstance().loginData.getSelectSID(),
    playerId: GameModel.inst.MRole.playerId,
    number,
  });
  return (await Http.post(withKey(GameCFG.getGiftAddressUrl()), form)) as CodeReply;
}
