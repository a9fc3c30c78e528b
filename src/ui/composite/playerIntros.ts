import { UtilLog } from '../../framework/common/UtilLog';
import type { Entity } from '../../framework/ecs/Entity';
import { IS_ENTITY_NULL_OR_DESTROY } from '../../framework/ecs/isGone';
import { GameModel } from '../../models/GameModel';
import { secondsNow } from '../../models/serverClock';
import type { Rec } from '../../net/schema/fields';

type Owner = Entity | null | undefined;

/** Seconds after which a player's data are asked for again. */
const FRESH = 30;

/** When each player's data were last asked for, or first found in the client. */
const playerIdToRequestTime = new Map<number, number>();

/**
 * The data of a player, with his guild loaded. Returns null if there is no such player or if the owner closed
 * meanwhile.
 */
export async function getServerUserData(playerId: number, owner: Owner): Promise<Rec<'PlayerIntro'> | null> {
  const intro = playerId > 0 ? (known(playerId) ?? (await request(playerId))) : undefined;
  if (intro && intro.armyId > 0 && !IS_ENTITY_NULL_OR_DESTROY(owner)) await getArmyIntro(intro.armyId, owner);
  if (IS_ENTITY_NULL_OR_DESTROY(owner)) return null;
  if (!intro) UtilLog.LogError(`获取不到用户数据 userid ${playerId}`);
  return intro ?? null;
}

function known(playerId: number): Rec<'PlayerIntro'> | undefined {
  const { MPInfo } = GameModel.inst;
  const intro = MPInfo.getPlayerInfo(playerId);
  if (!intro) return undefined;
  const now = secondsNow();
  const askedAt = playerIdToRequestTime.get(playerId) ?? now;
  if (now - askedAt > FRESH) return undefined;
  playerIdToRequestTime.set(playerId, askedAt);
  return intro;
}

async function request(playerId: number): Promise<Rec<'PlayerIntro'> | undefined> {
  const { MPInfo } = GameModel.inst;
  playerIdToRequestTime.set(playerId, secondsNow());
  return (await MPInfo.loadPlayerIntros([playerId])).get(playerId);
}

/** Like `getServerUserData`, for a guild. */
export async function getArmyIntro(armyId: number, owner: Owner): Promise<Rec<'ArmyIntro'> | null> {
  const { MArmy } = GameModel.inst;
  if (armyId > 0 && !MArmy.getIntro(armyId)) {
    await MArmy.sendBrief([armyId]);
    if (IS_ENTITY_NULL_OR_DESTROY(owner)) return null;
  }
  const intro = armyId > 0 ? MArmy.getIntro(armyId) : undefined;
  if (!intro) UtilLog.LogError(`getArmyIntro 错误的军团id ${armyId}`);
  return intro ?? null;
}
