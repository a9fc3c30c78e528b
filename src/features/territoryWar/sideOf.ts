import { GameModel } from '../../models/GameModel';

/** Who holds a place; the values are the states of its ring and flag. */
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
