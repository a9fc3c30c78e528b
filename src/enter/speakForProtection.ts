import { SysDefine } from '../base/SysDefine';
import { logError } from '../framework/ecs/ecsLog';
import type { Dialog } from '../framework/hub/DefineType';
import { GameMgr } from '../framework/hub/GameMgr';
import { Launch } from '../framework/hub/Launch';
import { ProtectMgr } from '../launcher/protect/ProtectMgr';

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
  if (restarts) await Launch.restart();
}

const open = (param: Dialog) => GameMgr.inst.sendMsgToCreater(SysDefine.Dialog, param, 'ST_Canvas', 'ST_Top');
