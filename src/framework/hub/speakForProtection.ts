import { SysDefine } from '../../base/SysDefine';
import { ProtectMgr } from '../../launcher/protect/ProtectMgr';
import { logError } from '../ecs/ecsLog';
import { managers } from '../managers';
import type { Dialog } from './DefineType';
import { GameMgr } from './GameMgr';

/** From now on the rules for minors speak inside the game: the launch's own views end here. */
export function speakForProtection(): void {
  const tell = (text: string): void => void open({ content: text });
  ProtectMgr.getInstance().setEntity(ask, tell);
}

/** Ends when the player has read it, or cannot: whom it sends away goes in any case. */
async function ask(text: string, force: boolean, restarts: boolean): Promise<void> {
  await new Promise<void>((resolve, reject) => {
    const param: Dialog = { content: text, canEmptyClose: !force, onCloseCb: () => resolve() };
    open(param).then((screen) => screen ?? resolve(), reject);
  }).catch(logError);
  if (restarts) await managers.Launch.restart();
}

const open = (param: Dialog) => GameMgr.inst.sendMsgToCreater(SysDefine.Dialog, param, 'ST_Canvas', 'ST_Top');
