import { logError } from '../../../framework/ecs/ecsLog';
import type { Entity, EntityClass } from '../../../framework/ecs/Entity';
import { SceneMgr } from '../../../framework/ecs/SceneMgr';
import { managers } from '../../../framework/managers';
import { ProtectMgr } from '../../../launcher/protect/ProtectMgr';
import { windows } from '../../../navigation/windows';
import { AnnounceAlertEntity } from './AnnounceAlertEntity';
import { AnnouncementEntity } from './AnnouncementEntity';

/** Shows messages about the rules for minors inside the game; before that the launcher shows them. */
export function speakForProtection(): void {
  ProtectMgr.getInstance().setEntity(ask, (dec) => void open(AnnouncementEntity, { dec }));
}

/** Whether this message is open or still loads. Two quick taps on a price bring the same refusal twice. */
const isTold = (dec: string): boolean =>
  windows().some((one) => one instanceof AnnounceAlertEntity && !one.destroyed && one.param.dec === dec);

/** Resolves when the message is closed or cannot be shown; the return to the login happens in both cases. */
async function ask(dec: string, force: boolean, isBackLogin: boolean): Promise<void> {
  if (isTold(dec)) return;
  await new Promise<void>((closed, reject) => {
    const param = { dec, force, isBackLogin, closed };
    open(AnnounceAlertEntity, param).then((screen) => screen ?? closed(), reject);
  }).catch(logError);
  if (isBackLogin) await managers.Launch.restart();
}

async function open<E extends Entity>(type: EntityClass<E>, param: E['param']): Promise<E | null> {
  return SceneMgr.inst.activeEnv?.addEntityToStage(type, param, 'ST_Canvas', 'ST_Default') ?? null;
}
