import { GameModel } from '../../models/GameModel';

/** Whose a place is, as the looks of its ring and flag are numbered. */
export enum HeldBy {
  nobody = 0,
  player = 1,
  others = 2,
  guild = 3,
}

export function sideOf(armyId: number, owner = 0): HeldBy {
  if (owner > 0 && owner === GameModel.inst.MRole.playerId) return HeldBy.player;
  if (armyId > 0 && GameModel.inst.MTaoFight.isSameArmy(armyId)) return HeldBy.guild;
  return owner > 0 || armyId > 0 ? HeldBy.others : HeldBy.nobody;
}
