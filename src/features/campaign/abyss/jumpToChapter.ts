import { Message } from '../../../framework/ecs/Message';
import { MsgDefine } from '../../../framework/ecs/MsgDefine';
import { GameMgr } from '../../../framework/hub/GameMgr';

/** Moves the map of the abyss to a chapter. */
export function jumpToChapter(chapter: number): void {
  const message = Object.assign(Message.success(MsgDefine.AbyssJumpPage), { cMsg: String(chapter) });
  GameMgr.inst.sendMsgToMainThread(MsgDefine.AbyssJumpPage, message);
}
