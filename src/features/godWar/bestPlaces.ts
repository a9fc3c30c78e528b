import { Strings } from '../../framework/common/Strings';
import { Global } from '../../framework/hub/Global';
import { GameModel } from '../../models/GameModel';
import type { GodWarModel, GodWarPlace } from './GodWarModel';
import { CHAMPION, posToRank } from './rules/positions';
import type { GodWarSide } from './wars';

/** The best place of every player except the champion, best places first. */
export function placesBehindFirst(model: GodWarModel): GodWarPlace[] {
  const met = new Set([model.getPosMap(CHAMPION)?.playerId]);
  return model
    .getAllPosMapCopy()
    .sort((a, b) => posToRank(a.pos) - posToRank(b.pos))
    .filter(({ playerId }) => !met.has(playerId) && met.add(playerId));
}

export const championOf = (model: GodWarModel): number | undefined => model.getPosMap(CHAMPION)?.playerId;

export function likeChampion({ sysId, model }: GodWarSide): void {
  const champion = championOf(model());
  if (champion === undefined) Global.showTipId(Strings.s4042901);
  else void GameModel.inst.MPraise.sendPlayer(sysId, champion);
}
