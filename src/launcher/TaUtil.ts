import { parts } from './parts';
import { quietly } from './quietly';
import { TaEvent } from './TaEvent';
import { type RoleRecord, serverOfRole, TriggerLogic } from './TgPoint';
import type { PointData } from './agent/IAgent';

/** Where a rewarded advertisement is offered. */
export enum ADType {
  dailyTurn = 1,
  mline,
  abyss,
  mission,
  xiaoReset,
  godWarGuess,
  TaskDayReward,
  llPagodaBattle,
  llPagodaBuffer,
  MLineRoleExpSpeed,
  chickPlay,
  shop,
  witBattle,
  sheep_rebirth,
  sheep_moveOut,
  sheep_back,
  sheep_match,
  sheep_shuffle,
}

/** Events that are reported without the player's record */
const WITHOUT_ROLE: readonly TaEvent[] = [
  TaEvent.guide,
  TaEvent.play_method_online,
  TaEvent.cl_err,
  TaEvent.FD_Set,
];

/** Reports an event of the running game, with the player's record if the event needs it. */
export function TOTA(event: TaEvent, data: PointData = {}): void {
  quietly(() => TriggerLogic(event, WITHOUT_ROLE.includes(event) ? data : TAData(data)));
}

/** The player's record as the game's models know it, with the pass that the data names. */
export function TAData(data: PointData = {}): RoleRecord {
  const { MRole, MMBag, MGuide, MGlobal } = parts.GameModel.inst;
  return {
    playerId: MRole.playerId,
    nickName: MRole.username,
    level: MRole.level,
    ...serverOfRole(),
    time: MGlobal.getServerTime(),
    vipLevel: MRole.vip,
    diamond: MMBag.diamond,
    isNew: parts.MainMgr.getInstance().loginData.newPlayer ? 1 : 0,
    power: MRole.power,
    isFinishGuide: MGuide.finish,
    passId: data.passId ?? 0,
    passName: data.passName ?? 0,
    result: data.result ?? -1,
    roleCTime: MRole.createTime,
    step: data.step ?? -1,
  };
}
