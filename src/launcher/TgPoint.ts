import type { Properties } from './AnalyticsClient';
import { parts } from './parts';
import { quietly } from './quietly';
import { SubmitRoleType } from './SubmitRoleType';
import { TaEvent } from './TaEvent';
import type { PointData } from './agent/IAgent';
import { TaReport } from './TaReport';

/** The data about a player that platform and analytics receive */
export interface RoleRecord extends PointData {
  playerId: number;
  nickName: string;
  level: number;
  sid: number;
  sname: string;
  time: number;
  vipLevel: number;
  diamond: number;
  isNew: number;
  power: number;
  isFinishGuide: boolean;
  passId: number;
  passName: number | string;
  result: number;
  roleCTime: number;
  step?: number;
}

type Point = {
  /** The properties that the analytics receive with the event; null if they don't receive the event */
  properties?: ((data: PointData) => Properties) | null;
  /** The type of report with which the platform receives the record; undefined if it receives none */
  role?: SubmitRoleType | ((data: PointData) => SubmitRoleType);
};

const asGiven = (data: PointData): Properties => data;
const server = ({ sid }: PointData): Properties => ({ server_id: sid });
const pass = ({ passId }: PointData): Properties => ({ passId });

/** Events that are not listed go to the analytics without properties, and not to the platform. */
const POINTS: Partial<Record<TaEvent, Point>> = {
  [TaEvent.js_main_start]: { properties: null },
  [TaEvent.request_gamecfg]: { properties: null },
  [TaEvent.request_gamecfg_success]: { properties: null },
  [TaEvent.request_gamecfg_fail]: { properties: null },
  [TaEvent.login]: { properties: null },
  [TaEvent.login_account_fail]: { properties: ({ extData }) => ({ login_fail: extData }) },
  [TaEvent.connect_server]: { properties: server, role: SubmitRoleType.enterServer },
  [TaEvent.connect_success]: { properties: server },
  [TaEvent.connect_fail]: { properties: server },
  [TaEvent.login_success]: { properties: server },
  [TaEvent.login_fail]: { properties: server },
  [TaEvent.res_loading]: { role: SubmitRoleType.arriveLoadingZero },
  [TaEvent.res_loading_end]: { role: SubmitRoleType.arriveLoadingFinish },
  [TaEvent.et_loginview]: { role: SubmitRoleType.arriveServerSelectPage },
  [TaEvent.main_city]: { role: SubmitRoleType.arriveFirstScene },
  [TaEvent.guide]: {
    properties: asGiven,
    role: ({ isFinishGuide }) =>
      isFinishGuide ? SubmitRoleType.newcomerFinish : SubmitRoleType.newcomerStart,
  },
  [TaEvent.enter_game]: { properties: null, role: SubmitRoleType.enterGame },
  [TaEvent.create_role]: { properties: null, role: SubmitRoleType.createRole },
  [TaEvent.role_levelup]: { properties: null, role: SubmitRoleType.upRoleLevel },
  [TaEvent.rename]: { properties: null, role: SubmitRoleType.renameRole },
  [TaEvent.pass_start]: { properties: null, role: SubmitRoleType.checkpointStart },
  [TaEvent.pass_end]: { properties: null, role: SubmitRoleType.checkpointEnd },
  [TaEvent.open_duel]: { properties: pass },
  [TaEvent.start_duel]: { properties: pass },
  [TaEvent.duel_result]: { properties: ({ passId, result }) => ({ passId, result }) },
  [TaEvent.update_sx_step]: { properties: ({ passId, step }) => ({ passId, step }) },
  [TaEvent.play_method_online]: { properties: asGiven },
  [TaEvent.cl_err]: { properties: asGiven },
  [TaEvent.FD_Set]: { properties: asGiven },
};

/** The platform uses other numbers for the result of a pass. */
const PLATFORM_RESULTS = new Map([
  [1, 2],
  [2, 3],
  [-2, 1],
]);

/** Reports an event to analytics and platform, each with the data it needs. */
export function TriggerLogic(event: TaEvent, data: PointData = {}): void {
  const { properties, role } = POINTS[event] ?? {};
  if (properties !== null) TaReport.upload(event, properties?.(data));
  if (role === undefined) return;
  if (event === TaEvent.pass_end) data.result = PLATFORM_RESULTS.get(data.result) ?? data.result;
  quietly(() => parts.Agent.submit(typeof role === 'function' ? role(data) : role, data));
}

/** The selected server, in the form that reports use */
export function serverOfRole(): { sid: number; sname: string } {
  const { loginData } = parts.MainMgr.getInstance();
  const sid = loginData.getSelectSID() ?? 0;
  return { sid: Number(sid), sname: loginData.getServerBySID(sid)?.name ?? '' };
}

/** The player's record before the game runs: known values, and defaults for all others */
export function baseData(known: PointData = {}): RoleRecord {
  return {
    playerId: known.playerId ?? -1,
    nickName: known.username ?? '',
    level: known.level ?? 0,
    ...serverOfRole(),
    time: known.time ?? 0,
    vipLevel: known.vipLevel ?? 0,
    diamond: known.diamond ?? 0,
    isNew: known.isNew ?? 0,
    power: known.power ?? 0,
    isFinishGuide: known.isFinishGuide ?? false,
    passId: known.passId ?? 0,
    passName: known.passName ?? 0,
    result: known.result ?? -1,
    roleCTime: known.roleCTime ?? 0,
  };
}
