import { Ref } from '../../../base/Ref';
import type { OfferRewardRow, OfferTaskRow } from '../../../base/tables';
import { RefDataMgr } from '../../../config/RefDataMgr';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { genAssetInfo } from '../../../items/AssetHelper';
import type { AssetInfo } from '../../../framework/hub/AssetInfo';
import { secondsNow } from '../../../models/serverClock';
import { endPrice, missionEnd, missionSeconds, missionTask } from '../rules/missions';
import type { Mission } from './ModelMissionReward';

export const taskOf = ({ star }: Mission): OfferTaskRow | undefined => missionTask(star);

export function storyOf({ cfgId }: Mission): { name: string; decs: string } {
  const row: OfferRewardRow | undefined = RefDataMgr.inst.getRefDic(Ref.OfferReward)?.get(cfgId);
  return { name: TextLanguage.getText(row?.name ?? 0), decs: TextLanguage.getText(row?.decs ?? 0) };
}

/** The reward of a mission. */
export function prizeOf({ adds: [prize] }: Mission): AssetInfo {
  const { proId = 0, subId = 0, num = 0 } = prize ?? {};
  return subId ? genAssetInfo(proId, subId, num) : genAssetInfo(proId, num);
}

/** The duration of a mission and the time left, in seconds. */
export function timesOf(mission: Mission): { all: number; left: number } {
  return {
    all: missionSeconds(mission),
    left: missionEnd(mission) - secondsNow(),
  };
}

/** The diamonds for finishing a mission now. */
export const getJsCost = (mission: Mission): number => endPrice(mission, secondsNow());
