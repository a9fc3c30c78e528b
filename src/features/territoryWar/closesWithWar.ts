import { PSC } from '../../base/PSC';
import { closesOn } from '../../framework/ecs/closesOn';
import { GameModel } from '../../models/GameModel';
import { eStateTao } from './rules/warRules';

/** Decorator for screens where teams fight: closes them when the war is over. */
export const closesWithWar = closesOn(
  [PSC.HegemonyInfo],
  () => GameModel.inst.MTaoFight.getState() !== eStateTao.start,
);
