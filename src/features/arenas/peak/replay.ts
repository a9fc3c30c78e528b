import { Message } from '../../../framework/ecs/Message';
import { MsgDefine } from '../../../framework/ecs/MsgDefine';
import { GameMgr } from '../../../framework/hub/GameMgr';
import type { OwnRecord } from './ArenaPeakDefine';

/** Shows all battles of a recorded fight again, one after the other. */
export function replay(record: Pick<OwnRecord, 'battleUrl' | 'customData'> | null): void {
  if (!record) return;
  const message = Message.success(MsgDefine.DuelReplayAllUrls);
  message.cMsg = { urls: record.battleUrl, customData: record.customData };
  GameMgr.inst.sendMsgToMainThread(MsgDefine.DuelReplayAllUrls, message);
}
