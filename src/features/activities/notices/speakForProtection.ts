import { logError } from '../../../framework/ecs/ecsLog';
import type { Entity, EntityClass } from '../../../framework/ecs/Entity';
import { SceneMgr } from '../../../framework/ecs/SceneMgr';
import { managers } from '../../../framework/managers';
import { ProtectMgr } from '../../../launcher/protect/ProtectMgr';
import { AnnounceAlertEntity } from './AnnounceAlertEntity';
import { AnnouncementEntity } from './AnnouncementEntity';

/** From now on the rules for minors speak inside the game: the launch's own views end here. */
export function speakForProtection(): void {
  ProtectMgr.getInstance().setEntity(ask, (dec) => void open(AnnouncementEntity, { dec }));
}

/** Ends when the player has read it, or cannot: whom it sends away goes in any case. */
async function ask(dec: string, force: boolean, isBackLogin: boolean): Promise<void> {
  await new Promise<void>((closed, reject) => {
    const param = { dec, force, isBackLogin, closed };
    open(AnnounceAlertEntity, param).then((screen) => screen ?? closed(), reject);
  }).catch(logError);
  if (isBackLogin) await managers.Launch.restart();
}

async function open<E extends Entity>(type: EntityClass<E>, param: E['param']): Promise<E | null> {
  return SceneMgr.inst.activeEnv?.addEntityToStage(type, param, 'ST_Canvas', 'ST_Default') ?? null;
}
