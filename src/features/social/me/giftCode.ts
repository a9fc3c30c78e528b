import { GameCFG } from '../../../launcher/GameCFG';
import { Http } from '../../../launcher/Http';
import { MainMgr } from '../../../launcher/login/MainMgr';
import { GameModel } from '../../../models/GameModel';
import { formOf } from './formOf';
import { withKey } from './withKey';

/** 0, or why the code brings nothing. */
interface CodeReply {
  code: number;
  msg?: string;
}

/** Hands in the code of a gift. The gift itself comes by `PlayerCDK`. Rejects when nobody answers. */
export async function sendGiftCode(number: string): Promise<CodeReply> {
  const form = formOf({
    channelId: GameCFG.creativeId,
    serverId: MainMgr.getInstance().loginData.getSelectSID(),
    playerId: GameModel.inst.MRole.playerId,
    number,
  });
  return (await Http.post(withKey(GameCFG.getGiftAddressUrl()), form)) as CodeReply;
}
