import { Ref } from '../../base/Ref';
import type { OfferParmRow, OfferRewardRow, OfferTaskRow } from '../../base/tables';
import { RefDataMgr } from '../../config/RefDataMgr';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { genAssetInfo } from '../../items/AssetHelper';
import type { AssetInfo } from '../../items/AssetInfo';
import { GameModel } from '../../models/GameModel';
import type { Mission } from './ModelMissionReward';

const HOUR = 3600;

/** Duration, heroes and stars of a mission. */
export const taskOf = ({ star }: Mission): OfferTaskRow | undefined =>
  RefDataMgr.inst.getRefDic(Ref.OfferTask, 'star')?.get(star);

export const missionParm = (): OfferParmRow | undefined => RefDataMgr.inst.getRefDic(Ref.OfferParm)?.get(1);

export function storyOf({ cfgId }: Mission): { name: string; decs: string } {
  const row: OfferRewardRow | undefined = RefDataMgr.inst.getRefDic(Ref.OfferReward)?.get(cfgId);
  return { name: TextLanguage.getText(row?.name ?? 0), decs: TextLanguage.getText(row?.decs ?? 0) };
}

/** What a mission brings. */
export function prizeOf({ adds: [prize] }: Mission): AssetInfo {
  const { proId = 0, subId = 0, num = 0 } = prize ?? {};
  return subId ? genAssetInfo(proId, subId, num) : genAssetInfo(proId, num);
}

/** Seconds of a whole mission, and those that are left of it. */
export function timesOf(mission: Mission): { all: number; left: number } {
  const all = (taskOf(mission)?.time ?? 0) * HOUR;
  return { all, left: mission.begin + all - GameModel.inst.MGlobal.getSecondsTime() };
}

/** What it costs to bring a mission to its end now, by the hours that are left. */
export function getJsCost(mission: Mission): number {
  const bands = missionParm()?.finish ?? [];
  const hours = timesOf(mission).left / HOUR;
  return (bands.slice(0, 4).find(([most]) => hours <= most) ?? bands.at(-1))?.[1] ?? 0;
}
