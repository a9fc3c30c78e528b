import { GameMgr } from '../framework/hub/GameMgr';
import { SystemOpen } from '../navigation/SystemOpen';
import type { RequestId } from '../net/schema/fields';

export const ask = (id: RequestId) => GameMgr.inst.sendMsgToServer(id);

export const isOpen = (sysId: number): boolean => SystemOpen.checkSysOpen(sysId);
