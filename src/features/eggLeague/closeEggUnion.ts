import { MsgDefine } from '../../framework/ecs/MsgDefine';
import { GameMgr } from '../../framework/hub/GameMgr';
import type { CloseEggUnion } from './EggUnionDefine';

/** Closes the screens of a league. With `actClose` they tell the player that the league is over. */
export function closeEggUnion(aid: number, actClose: boolean): void {
  const cMsg: CloseEggUnion = { aid, actClose };
  GameMgr.inst.sendMsgToMainThread(MsgDefine.closeEggUnion, { code: 0, cMsg });
}
